namespace Kiv.Content.Sounds.Synthesis;

/// <summary>Seconds to rise, to fall to the sustained level, and to die away after the note.</summary>
readonly record struct Envelope(double Attack, double Decay, double Sustain, double Release)
{
    public Shape Start(int gateFrames) => new(this, gateFrames);

    /// <summary>The level of one note, sample by sample.</summary>
    public struct Shape(Envelope envelope, int gateFrames)
    {
        readonly float _attackStep = 1f / MathF.Max(1, (float)(envelope.Attack * Tape.Rate));
        readonly float _decay = Approach(envelope.Decay);
        readonly float _release = Approach(envelope.Release);
        readonly float _sustain = (float)envelope.Sustain;
        float _level;
        bool _risen;
        int _frame;

        public bool IsOver => _frame > gateFrames && _level < 0.0002f;

        public float Next()
        {
            if (_frame++ >= gateFrames)
                _level -= _level * _release;
            else if (!_risen)
            {
                _level += _attackStep;
                if (_level >= 1)
                    (_level, _risen) = (1, true);
            }
            else
                _level += (_sustain - _level) * _decay;
            return _level;
        }

        /// <summary>The part of the way to go in each sample, to be nearly there after the given time.</summary>
        static float Approach(double seconds) => 1 - MathF.Exp(-4 / MathF.Max(1, (float)(seconds * Tape.Rate)));
    }
}
