namespace Kiv.Content.Sounds.Synthesis;

/// <summary>Seconds to rise, to fall to the sustained level, and to die away after the note.</summary>
readonly record struct Envelope(double Attack, double Decay, double Sustain, double Release)
{
    public Shape Start(int gateFrames) => new(this, gateFrames);

    /// <summary>The level of one note, sample by sample.</summary>
    public struct Shape(Envelope envelope, int gateFrames)
    {
        readonly float attackStep = 1f / MathF.Max(1, (float)(envelope.Attack * Tape.Rate));
        readonly float decay = Approach(envelope.Decay);
        readonly float release = Approach(envelope.Release);
        readonly float sustain = (float)envelope.Sustain;
        float level;
        bool risen;
        int frame;

        public bool IsOver => frame > gateFrames && level < 0.0002f;

        public float Next()
        {
            if (frame++ >= gateFrames)
                level -= level * release;
            else if (!risen)
            {
                level += attackStep;
                if (level >= 1)
                    (level, risen) = (1, true);
            }
            else
                level += (sustain - level) * decay;
            return level;
        }

        /// <summary>The part of the way to go in each sample, to be nearly there after the given time.</summary>
        static float Approach(double seconds) => 1 - MathF.Exp(-4 / MathF.Max(1, (float)(seconds * Tape.Rate)));
    }
}
