/*
 * Shows the title and help of the home pager's present page, and the team's crystals and gold.
 * SetScreenHome ties the title to a pager's page index, and OnStart ties each amount to its text
 * through Watch. The two money buttons turn the pager to page 0 and raise a flag for whoever
 * subscribes to it.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.UI;

/// <summary>The page's name, and what the team has to spend.</summary>
[UIPrefab("UI/UIHeader", UILayer.Interaction)]
public sealed class UIHeader : UISingleton<UIHeader>
{
    public enum eType { Crystal, Gold }

    /// <summary>The tournaments explain themselves further down.</summary>
    static readonly (string Title, eInformationKindCode Help)[] Pages =
    [
        ("ショップ", eInformationKindCode.AGENT), ("チーム", eInformationKindCode.TEAM), ("リーグ", eInformationKindCode.LEAGUE),
        ("球会", eInformationKindCode.CLUB), ("移籍", eInformationKindCode.TRANSFER), ("大会", eInformationKindCode.INVALID),
    ];

    const float CountTime = 0.6f;

    HomePager? _screenHome;
    IDisposable? _title;
    Text m_Title = null!, m_CrystalText = null!, m_GoldText = null!;
    InformationBtn m_Help = null!;
    UIAnimation m_CrystalAnim = null!, m_GoldAnim = null!;

    /// <summary>The shop page opens this section, and sets it back.</summary>
    public ReactiveProperty<bool> OnMoveCrystal { get; } = new(false);
    public ReactiveProperty<bool> OnMoveGold { get; } = new(false);

    public void ShowHeader() => Show(false);
    public void HideHeader() => Hide(false);

    public void SetScreenHome(HomePager screen)
    {
        _screenHome = screen;
        // A second pager replaces the first; otherwise both would write the title.
        _title?.Dispose();
        // The page number is the index into Pages, so a pager with more pages than entries would
        // throw here.
        _title = screen.PageIndex.Subscribe(page =>
        {
            (m_Title.Content, m_Help.kindCode) = Pages[page];
            m_Help.Owner.SetActive(m_Help.kindCode != eInformationKindCode.INVALID);
        }).AddTo(this);
    }

    public void MoveShopPage(eType type)
    {
        // With no pager set, only the flag is raised. The flag reports changes only, so a second
        // press is noticed once it has been set back to false.
        _screenHome.OrNull()?.MovePage(0, false);
        (type == eType.Gold ? OnMoveGold : OnMoveCrystal).Value = true;
    }

    public void OnMoneyButtonCallback() => MoveShopPage(eType.Gold);
    public void OnDiamondButtonCallback() => MoveShopPage(eType.Crystal);

    protected override void OnStart()
    {
        var account = TeamDataModel.TeamAccount.Value;
        Watch(account.CrystalAmount, m_CrystalText, m_CrystalAnim, SeType.eSeType.RecievedCrystal);
        Watch(account.GoldAmount, m_GoldText, m_GoldAnim, SeType.eSeType.RecievedGold);
    }

    /// <summary>A new amount is counted up to, or down.</summary>
    void Watch(Observable<int> amount, Text text, UIAnimation pop, SeType.eSeType sound)
    {
        // Below zero means that nothing has been written yet, so the first amount appears without
        // counting. Later it is the number on screen, even in mid-count: stopped at 130 on the way
        // to 160, a new amount of 200 counts on from 130.
        var shown = -1f;
        Tween? counting = null;
        amount.DistinctUntilChanged().Subscribe(now =>
        {
            // This comes before the early return, or an old count would go on and overwrite the
            // amount written there.
            counting?.Kill();
            // Matches pay while the player watches one, and the sound would tell how it ends.
            if (shown < 0 || !isShow)
            {
                Write(now);
                return;
            }
            pop.Show();
            SoundManager.Instance?.Play(sound, true);
            // The cast drops fractions on the way, so the end writes the exact amount once more.
            counting = Game.Current.Tweens.To(text, () => shown, between => Write((int)between), now, CountTime)
                .OnComplete(() => Write(now));
        }).AddTo(this);

        void Write(int value)
        {
            shown = value;
            text.Content = KivGlobalParameter.Amount(value);
        }
    }
}
