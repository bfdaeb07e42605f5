/*
 * Checks that background music which finishes loading late does not start after it was stopped,
 * and that the made sounds match the enums that name them. Output is measured by a listening audio
 * device that pulls samples on demand.
 */
using Kiv.Client.Assets;
using Kiv.Client.UI;
using Kiv.Content.Sounds;
using Kiv.Engine.Audio;
using Kiv.Engine.Loop;
using Kiv.GameDriver;
using Xunit;

namespace Kiv.Client.Tests.UI;

public sealed class SoundManagerTests
{
    [Fact]
    public async Task Music_that_is_late_stays_silent_when_something_else_was_asked_for()
    {
        var driver = new Driver();
        var ear = new Ear();
        Game.Current.Audio.Connect(ear);
        UIStage.Open();
        var sound = SoundManager.Instance!;
        sound.Play(BgmType.eBgmType.Title, 0);
        sound.StopBgm();
        // Waiting for another clip gives the title music time to finish loading, so silence
        // afterwards means that the stop was respected.
        Assert.NotNull(await BuiltInResources.LoadAsync("Sound/Se/positive", typeof(AudioClip)));
        driver.Step(30);
        Assert.Equal(0, ear.Loudest());

        sound.Play(BgmType.eBgmType.Title, 0);
        driver.WaitUntil(() => ear.Loudest() > 0, "the title music");
        // Setting this flag to false silences the music.
        sound.BgmMuteFlg.Value = false;
        // The mixer glides to the new volume.
        ear.Loudest();
        Assert.Equal(0, ear.Loudest());
    }

    [Fact]
    public void Every_sound_that_the_game_names_is_made()
    {
        // Both sides are in ascending order, so a missing, extra or doubled type makes the
        // sequences differ.
        Assert.Equal(Enum.GetValues<SeType.eSeType>().Select(type => (int)type), SoundEffects.All.Select(effect => effect.Type).Order());
        Assert.Equal(Enum.GetValues<BgmType.eBgmType>().Select(type => (int)type), Music.Tracks.Select(track => track.Type).Order());
    }

    sealed class Ear : IAudioDevice
    {
        readonly float[] _heard = new float[9600];
        AudioPull _pull = null!;

        public void Start(AudioPull pull) => _pull = pull;
        public void Dispose() { }

        /// <summary>
        /// Pulls the next 9600 samples and returns their peak, so each call moves the sound on.
        /// Start must have run before, as it supplies the pull function.
        /// </summary>
        public float Loudest()
        {
            _pull(_heard);
            return _heard.Max(Math.Abs);
        }
    }
}
