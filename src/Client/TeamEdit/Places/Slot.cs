using System.Numerics;
using Kiv.Client.Data;
using Kiv.Protocol;
using SkiaSharp;

namespace Kiv.Client.TeamEdit;

/// <summary>A place for a card: in the lineup, where it has a label that says how well the player suits it, or on the farm.</summary>
public sealed class Slot : Component
{
    enum Light { None, Good, Great, Target }

    const float GhostAlpha = 0.25f;
    const float WayStep = 16, WayScale = 0.88f, WayTime = 0.12f;
    /// <summary>The look of a label whose player has all that the place asks for; the others are the aptitudes.</summary>
    const int Perfect = 3;

    public CardMoveHelper HaveObj = null!;
    public bool Pitcher;
    public ePositionCode PositionCode = ePositionCode.INVALID;
    public eBattingOrderCode BattingOrderCode = eBattingOrderCode.INVALID;
    public CompositeToggle? LabelImage;
    public Text? positionCodeText, battingOrderCodeText;

    static readonly TimeSpan OutlineDelay = TimeSpan.FromSeconds(0.15);

    UIAnimation? m_LabelAnim = null;
    CompositeToggle? m_Light = null;
    SceneObject? m_KeyMark = null, m_Frame = null;

    /// <summary>Of whom the label speaks.</summary>
    long _labelled = -1;

    public long UniquePlayerId => HaveObj.UniquePlayerId;
    /// <summary>The middle of the place, wherever its card has stepped.</summary>
    public Vector2 Place => HaveObj.Owner.Parent!.Rect.WorldPosition;
    public bool IsFarm => BattingOrderCode == eBattingOrderCode.INVALID;

    protected override void OnWake()
    {
        if (!Pitcher)
            return;
        battingOrderCodeText?.Content = "投";
        positionCodeText?.Content = PitcherName(BattingOrderCode);
    }

    /// <summary>The order card says who bats where.</summary>
    public void BattingOrderCodeSet(eBattingOrderCode code)
    {
        BattingOrderCode = code;
        battingOrderCodeText?.Content = $"{(int)code + 1}";
        positionCodeText?.Content = PositionName(PositionCode);
    }

    public void ShowKeyPosition(bool isKey) => m_KeyMark?.SetActive(isKey);

    /// <summary>A card that is in the hand leaves a shadow of itself; one that flies leaves nothing.</summary>
    public void ShowAs(bool isLifted, bool isFlying) => HaveObj.Group.Alpha = isLifted ? GhostAlpha : isFlying ? 0 : 1;

    public void SelectImageActive(bool active) => m_Frame?.SetActive(active);

    /// <summary>How well the player would do here.</summary>
    public void EffectOn(eParameterMatchCode? state) => m_Light?.indexValue = (int)(state switch
    {
        eParameterMatchCode.AVERAGE => Light.Good,
        eParameterMatchCode.EXPERT => Light.Great,
        _ => Light.None,
    });

    /// <summary>The card in the hand would come here: the one in this place makes way, and can still be seen.</summary>
    public void LightAsTarget(Vector2 wayOut)
    {
        m_Light?.indexValue = (int)Light.Target;
        var length = wayOut.Length();
        StepAside(length > 0 ? wayOut / length * WayStep : default, WayScale);
    }

    public void StepBack() => StepAside(default, 1);

    void StepAside(Vector2 shift, float scale)
    {
        var card = HaveObj.Rect;
        Game.Current.Tweens.KillAllOf(this);
        Game.Current.Tweens.To(this, () => card.Shift, value => card.Shift = value, shift, WayTime).SetEase(Ease.OutCubic);
        Game.Current.Tweens.To(this, () => card.Scale, value => card.Scale = value, new Vector3(scale, scale, 1), WayTime)
            .SetEase(Ease.OutCubic);
    }

    /// <summary>The label for this player, who need not be here yet.</summary>
    public void PositionSetOnColorReset(LineupCard? card, FormationResponseEntity formation)
    {
        if (LabelImage is null || card is null)
            return;
        var fit = ConformityRate.Fit(card.Master, BattingOrderCode, PositionCode);
        var abilities = ConformityRate.GetNeedAbilityScore;
        var isPerfect = fit == eParameterMatchCode.EXPERT
            && abilities(formation, card.Master, card.Player.Season - 1, BattingOrderCode) == KivUtilityConstants.NeedAbilityMaxScore;
        var look = isPerfect ? Perfect : Math.Max(0, (int)fit);
        if (LabelImage.indexValue == look && _labelled == card.Player.UniquePlayerId)
            return;
        _labelled = card.Player.UniquePlayerId;
        LabelImage.indexValue = look;
        m_LabelAnim?.Show();
        Observable.Timer(OutlineDelay).Subscribe(_ => LabelImage.GetComponent<Panel>()!.Edge = OutLineColorOf(fit)).AddTo(this);
    }

    static SKColor OutLineColorOf(eParameterMatchCode fit) => fit switch
    {
        eParameterMatchCode.AVERAGE => new(145, 87, 14, 128),
        eParameterMatchCode.EXPERT => new(202, 80, 0, 128),
        _ => new(0, 0, 0, 128),
    };

    public static string PositionName(ePositionCode position) => position switch
    {
        ePositionCode.C => "捕手",
        ePositionCode.FB => "一塁手",
        ePositionCode.SB => "二塁手",
        ePositionCode.TB => "三塁手",
        ePositionCode.SS => "遊撃手",
        ePositionCode.LF => "左翼手",
        ePositionCode.CF => "中堅手",
        ePositionCode.RF => "右翼手",
        ePositionCode.DH => "DH",
        _ => "",
    };

    public static string PitcherName(eBattingOrderCode code) => code switch
    {
        eBattingOrderCode.CLOSER => "抑え",
        >= eBattingOrderCode.SET_UPPER_1 => $"中継ぎ{code - eBattingOrderCode.SET_UPPER_1 + 1}",
        _ => $"先発{code - eBattingOrderCode.STARTER_1 + 1}",
    };
}
