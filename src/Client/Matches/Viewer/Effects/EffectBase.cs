using System.Numerics;
using Kiv.Client.Assets;
using Kiv.Content.Pictures;

namespace Kiv.Client.Matches;

/// <summary>
/// An announcement over the match: its template draws it, its animator's states move it, and moments of these call what sounds and
/// shakes. It is drawn for the right side; for the left one all but the lettering is mirrored.
/// </summary>
public class EffectBase : AnimationController
{
    /// <param name="State">The animator's state.</param>
    /// <param name="Sounds">Called from the animation by their place in the list.</param>
    public sealed record Said(string State, int[] Sounds)
    {
        public bool IsLeft { get; init; }
        /// <summary>Until then nothing is to be seen of it.</summary>
        public float StartsIn { get; init; }
        public string Message { get; init; } = "";
        /// <summary>The last picture stands until the next event.</summary>
        public bool Stays { get; init; }
        /// <summary>Of the player whom the announcement is about, and his card.</summary>
        public string Name { get; init; } = "";
        public int CardId { get; init; }
        public PlayerAction Action { get; init; }
        /// <summary>He bats or throws so.</summary>
        public bool IsLeftHanded { get; init; }
        /// <summary>Where the ball comes down, from the lower left corner.</summary>
        public Vector2 Landing { get; init; }
        public int[] EmblemIds { get; init; } = [];
        /// <summary>Runs of both sides before and after, the away side first.</summary>
        public int[] Scores { get; init; } = [];
        public int[] NextScores { get; init; } = [];
    }

    public Text? messageText, nameText;
    public Image? playerImage;
    public RectTransform? m_Side;
    /// <summary>Stays readable on both sides.</summary>
    public List<RectTransform> m_Lettering = [];
    /// <summary>Takes the colours of the player's club, where it is bound.</summary>
    public Panel? m_Cloth;
    public bool wearsClubColours;
    /// <summary>Stands where the ball comes down.</summary>
    public RectTransform? m_Burst;
    /// <summary>Lies over the next batters.</summary>
    public bool coversColumn;

    public InGameEffectManager? manager { get; set; }
    CanvasGroup Visibility => field ??= Owner.GetOrAddComponent<CanvasGroup>();
    protected Said Now { get; private set; } = new("", []);

    public virtual void Begin(Said said, Action whenOver)
    {
        Now = said;
        if (said.Message != "")
            messageText?.Content = said.Message;
        nameText?.Content = said.Name;
        if (playerImage is not null && said.CardId > 0)
            LoadAssetFile.LoadPlayerActionAsync(said.CardId, said.Action, said.IsLeftHanded, playerImage, card =>
            {
                if (wearsClubColours && Palette.Club(card.Club).Main is var ink)
                    m_Cloth?.Fill = Fill.Horizontal(ink.Dark(.55), ink, ink.Light(.35));
            });
        var side = said.IsLeft ? -1 : 1;
        m_Side?.SetLocalScaleX(side);
        foreach (var text in m_Lettering)
            text.SetLocalScaleX(side);
        m_Burst?.AnchoredPosition = said.Landing;
        var state = CurrentAnimator.States.Find(state => state.name == said.State) ?? CurrentAnimator.States[0];
        CurrentAnimator.Play(state.name, 0, -said.StartsIn / state.length);
        Hide();
        Play("", whenOver);
    }

    protected override void OnLateUpdate() => Hide();

    void Hide() => Visibility.Alpha = CurrentAnimator.NormalizedTime < 0 ? 0 : 1;

    // ---- for the moments of the animation

    public void PlaySeIndex(int index)
    {
        if (index < Now.Sounds.Length && Now.Sounds[index] >= 0)
            SoundManager.Instance?.Play((SeType.eSeType)Now.Sounds[index], true);
    }

    public void PlaySeAll()
    {
        for (var i = 0; i < Now.Sounds.Length; i++)
            PlaySeIndex(i);
    }

    public void Shake(float strength) => manager?.Shake(strength);
}
