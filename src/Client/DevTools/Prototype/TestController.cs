/*
 * Fills the shared player model with a fresh random roster and shows its first nine players.
 * OnServer must set the model before it calls the presenter, which reads entry 0 at once. The two
 * components point at each other: OnWake gives the presenter its controller, and OnClick sends the
 * typed text back through it.
 */
namespace Kiv.Client.DevTools;

/// <summary>Asks for a new roster, and tells a server that is not there what was typed.</summary>
public sealed class TestController : Component
{
    public Text serverText = null!;
    public TestDataPresenter presenter = null!;

    protected override void OnWake() => presenter.controller = this;

    public void OnServer()
    {
        var players = new TestPlayerData();
        players.Initialize();
        TestPlayerDataModel.GetInstance().SetData(players.GetPlayerParamList()!);
        presenter.Initialize();
    }

    public void ToServer(string name) => serverText.Content = name;
}

public sealed class TestDataPresenter : Component
{
    public readonly TestPlayerDataModel model = TestPlayerDataModel.GetInstance();
    public TestController? controller;
    public Text text = null!;
    public InputField field = null!;
    public Clickable button = null!;

    public void Initialize()
    {
        model.clientDataList[0].CardId.Subscribe(_ => { }).AddTo(this);
        // The first nine records are the starting fielders, since TestPlayerData adds them first.
        text.Content = string.Join('\n', model.clientDataList.Take(9).Select(
            player => $"{player.BattingOrder}番 {player.Position}　{player.Name}　ミート {player.Meet}　パワー {player.Power}　走力 {player.Run}"));
    }

    void OnClick() => controller?.ToServer(field.Text);
}
