using Kiv.Engine.Audio;
using Xunit;

namespace Kiv.Engine.Tests.Audio;

public class AudioMixerTests
{
    readonly AudioMixer _mixer = new();

    [Fact]
    public void A_loop_jumps_back_without_losing_a_sample()
    {
        // Each frame of the clip is worth its own number, so the output tells which frame was played.
        var clip = new AudioClip([.. Enumerable.Range(0, 1000).Select(i => (short)(i * 10))], 1, loopStart: 300, loopEnd: 700);
        new AudioSource(_mixer) { Clip = clip }.Play();

        var heard = Pull(2000).Select(sample => (int)Math.Round(sample * 32768 / 10)).ToArray();

        Assert.Equal(Enumerable.Range(0, 2000).Select(i => i < 700 ? i : 300 + (i - 300) % 400), heard);
    }

    [Fact]
    public void Music_is_read_block_by_block_and_ends_when_it_is_damaged()
    {
        var errors = new List<string>();
        var (before, isDamaged) = (Log.ErrorSink, false);
        Log.ErrorSink = errors.Add;
        var clip = new AudioClip(
            (block, samples) =>
            {
                if (isDamaged)
                    throw new InvalidDataException("damaged");
                for (var i = 0; i < samples.Length; i++)
                    samples[i] = (short)((block * 64 + i) * 10);
            }, 64, 1, 1000, loopStart: 300, loopEnd: 700);
        new AudioSource(_mixer) { Clip = clip }.Play();
        Assert.Equal(Enumerable.Range(0, 2000).Select(i => i < 700 ? i : 300 + (i - 300) % 400),
            Pull(2000).Select(sample => (int)Math.Round(sample * 32768 / 10)));

        isDamaged = true;
        Pull(200);
        Assert.Equal(0, Pull(100)[^1]);
        Log.ErrorSink = before;
        Assert.Single(errors);
    }

    [Fact]
    public void One_shots_overlap_follow_the_volume_and_stop_together()
    {
        var source = new AudioSource(_mixer);
        source.PlayOneShot(Constant(0.2, 9000));
        Pull(1000);
        source.PlayOneShot(Constant(0.3, 9000));
        Assert.Equal(0.5, Pull(1000)[^1], 3);

        source.Volume = 0.5f;
        Assert.Equal(0.25, Pull(1000)[^1], 3);
        Assert.True(source.IsPlaying);

        source.Stop();
        Assert.False(source.IsPlaying);
        Assert.Equal(0, Pull(1000)[^1]);
    }

    [Fact]
    public void A_faster_one_shot_ends_sooner_and_a_fading_one_later_than_it_counts()
    {
        var source = new AudioSource(_mixer);
        source.PlayOneShot(new AudioClip([.. Enumerable.Range(0, 1000).Select(i => (short)(i * 10))], 1), speed: 1.25);
        var heard = Pull(1000);
        Assert.Equal(125 * 10 / 32768f, heard[100], 5);
        Assert.Equal(800, heard.Count(sample => sample != 0) + 1);

        source.PlayOneShot(Constant(0.5, 20_000));
        Pull(5000);
        source.Stop(fadeSeconds: 0.1);
        Assert.False(source.IsPlaying);
        Assert.Equal(0.25, Pull(2400)[^1], 2);
        Assert.Equal(0, Pull(2500)[^1]);
    }

    [Fact]
    public void No_command_makes_a_click()
    {
        var source = new AudioSource(_mixer) { Clip = Constant(0.5, 1_000_000) };
        source.Play();
        var heard = new List<float>(Pull(1000));
        foreach (var command in new Action[]
        {
            () => source.Pause(), source.Resume, () => source.Position = 3,
            () => source.Volume = 0, () => source.Volume = 1, () => source.Stop(),
        })
        {
            command();
            heard.AddRange(Pull(1000));
        }
        Assert.True(heard.Zip(heard.Skip(1), (a, b) => Math.Abs(a - b)).Max() < 0.01);
        Assert.Equal(0, heard[^1]);
    }

    [Fact]
    public void Time_goes_on_without_a_device()
    {
        var source = new AudioSource(_mixer) { Clip = Constant(0.1, AudioMixer.SampleRate * 2) };
        source.Play();
        for (var frame = 0; frame < 30; frame++)
            _mixer.Advance(1 / 30.0);
        Assert.Equal(1, source.Position);

        source.Pause();
        _mixer.Advance(5);
        Assert.Equal(1, source.Position);
        Assert.False(source.IsPlaying);

        source.Resume();
        _mixer.Advance(0.5);
        Assert.Equal(1.5, source.Position);
        source.Position = 1.9;
        Assert.True(source.IsPlaying);
        _mixer.Advance(0.2);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_device_sets_the_pace_until_it_is_gone()
    {
        var device = new HandCrankedDevice();
        _mixer.Connect(device);
        var source = new AudioSource(_mixer) { Clip = Constant(0.1, AudioMixer.SampleRate * 2) };
        source.Play();
        _mixer.Advance(1);
        Assert.Equal(0, source.Position);
        device.Turn(AudioMixer.SampleRate / 2);
        Assert.Equal(0.5, source.Position);

        _mixer.Disconnect();
        Assert.True(device.IsDisposed);
        _mixer.Advance(0.5);
        Assert.Equal(1, source.Position);
    }

    [Fact]
    public void Many_loud_sounds_bend_instead_of_clipping()
    {
        var source = new AudioSource(_mixer);
        for (var i = 0; i < 3; i++)
            source.PlayOneShot(Constant(0.6, 5000));
        var heard = Pull(1000);
        Assert.InRange(heard[^1], 0.95f, 1f);
    }

    [Theory]
    [InlineData(3, 0, 0)]
    [InlineData(1, 50, 50)]
    [InlineData(1, 0, 101)]
    [InlineData(1, -1, 50)]
    public void A_clip_refuses_what_cannot_be_played(int channels, int loopStart, int loopEnd) =>
        Assert.Throws<ArgumentException>(() => new AudioClip(new short[100], channels, loopStart, loopEnd));

    static AudioClip Constant(double level, int frames)
    {
        var samples = new short[frames];
        Array.Fill(samples, (short)(level * 32768));
        return new AudioClip(samples, 1);
    }

    /// <summary>The left channel of the next frames.</summary>
    float[] Pull(int frames)
    {
        var stereo = new float[frames * 2];
        _mixer.Mix(stereo);
        return [.. stereo.Where((_, i) => i % 2 == 0)];
    }

    sealed class HandCrankedDevice : IAudioDevice
    {
        AudioPull? _pull;
        public bool IsDisposed { get; private set; }
        public void Start(AudioPull newPull) => _pull = newPull;
        public void Turn(int frames) => _pull!(new float[frames * 2]);
        public void Dispose() => IsDisposed = true;
    }
}
