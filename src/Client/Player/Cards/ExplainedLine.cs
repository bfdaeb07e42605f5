using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>A line that shows one name. While it is pressed, a balloon explains it.</summary>
public abstract class ExplainedLine : Component, IPointerDown, IPointerUp
{
    public UIAnimation? playerAnim;

    UIBalloon? _balloon;

    public Action? pointerEnterEvent { get; set; }
    public Action? pointerExitEvent { get; set; }

    protected abstract (string Name, string Description) Explanation { get; }

    public void PointerEnterCallback()
    {
        var (name, description) = Explanation;
        HideBalloon();
        _balloon = BalloonText.ShowAt(Rect, name, description);
        pointerEnterEvent?.Invoke();
    }

    public void PointerExitCallback()
    {
        HideBalloon();
        pointerExitEvent?.Invoke();
    }

    public void OnPointerDown(PointerEvent e) => PointerEnterCallback();

    public void OnPointerUp(PointerEvent e) => PointerExitCallback();

    public void StartPlayerIconAnim() => playerAnim?.Show();

    public void HidePlayerIconAnim() => playerAnim?.Hide(true);

    protected override void OnDisable() => HideBalloon();

    void HideBalloon()
    {
        _balloon.OrNull()?.Owner.Destroy();
        _balloon = null;
    }
}

/// <summary>What somebody wrote about himself, where it may be longer than its room: the balloon shows all of it.</summary>
public sealed class CommentLine : ExplainedLine
{
    protected override (string, string) Explanation => ("コメント", GetComponent<Text>()!.Content.AsWritten());
}

/// <summary>What the balloon says.</summary>
public sealed class BalloonText : Component
{
    Text m_Name = null!, m_Description = null!;

    /// <summary>Opens towards the middle of the screen, and leaves the line itself free.</summary>
    public static UIBalloon ShowAt(RectTransform line, string name, string description)
    {
        // Beside the dialog's content, whose scrolling parts would cut it.
        var ground = line.Owner.GetComponentInParent<UIBase>(true)?.Owner ?? line.Owner;
        var balloon = Game.Current.Templates.Instantiate("ExplanationBalloon", ground).GetComponent<UIBalloon>()!;
        balloon.GetComponent<BalloonText>()!.Set(name, description);
        var isUpper = line.WorldPosition.Y > Game.Current.Screen.CanvasBox.Center.Y;
        balloon.Init(line, isUpper ? UIBalloon.ePosition.Bottom : UIBalloon.ePosition.Top, default);
        balloon.Show();
        return balloon;
    }

    /// <summary>The bubble grows with its text.</summary>
    public void Set(string name, string description)
    {
        (m_Name.Content, m_Description.Content) = (name, description);
        m_Name.Owner.Parent!.Rect.Height = m_Name.Rect.Height + m_Description.HeightAt(m_Description.Rect.Width) + 34;
    }
}

/// <summary>One line of a card's skills.</summary>
public sealed class SkillDetailPresenter : ExplainedLine
{
    /// <summary>The part of the animation after which the next line may come.</summary>
    const float Played = 0.3f;

    public Text skillNameText = null!;
    public Text? m_DescriptionText;
    public CompositeToggle rarityToggle = null!;
    public UIAnimation? overray;
    public Animator? getSkillDetailAnim;

    public SkillResponseEntity? skillMaster { get; private set; }

    protected override (string, string) Explanation => (skillMaster?.SkillName ?? "", skillMaster?.Description ?? "");

    public void SetSkillData(SkillResponseEntity? masterData)
    {
        skillMaster = masterData;
        if (masterData != null)
        {
            skillNameText.Content = masterData.SkillName;
            m_DescriptionText?.Content = masterData.Description;
            rarityToggle.booleanValue = isRareSkill();
        }
        Owner.SetActive(masterData != null);
    }

    public bool isRareSkill() => skillMaster?.SkillRarityCode == eSkillRarityCode.RARE;

    public void RestartOverray() => overray?.Show();

    public Animator? GetAnimator() => getSkillDetailAnim;

    public bool isPlayAnimation() => getSkillDetailAnim?.NormalizedTime < Played;
}

/// <summary>One combination that a card can be part of.</summary>
public sealed class CombinationDetailPresenter : ExplainedLine
{
    public Text nameText = null!;
    public CompositeToggle? rarityToggle;

    public CombinationResponseEntity? combinationMaster { get; private set; }

    protected override (string, string) Explanation => (combinationMaster?.CombinationName ?? "", combinationMaster?.Description ?? "");

    public void SetData(CombinationResponseEntity? masterData)
    {
        combinationMaster = masterData;
        if (masterData != null)
        {
            nameText.Content = masterData.CombinationName;
            rarityToggle?.indexValue = Math.Max(0, (int)masterData.CombinationRarityCode);
        }
        Owner.SetActive(masterData != null);
    }
}
