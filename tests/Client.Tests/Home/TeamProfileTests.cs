/*
 * Covers the team profile dialog in two ways. The theory asks PermissionsOf directly, with no game
 * running, which commands one club role has over another. The other class opens the dialog in a
 * running game, renames the own team, and then looks at an opponent's profile on top of that.
 */
using Kiv.Client.Data;
using Kiv.Client.Home;
using Kiv.Client.UI;
using Kiv.Engine.Input;
using Kiv.GameDriver;
using Kiv.Protocol;
using Xunit;
using static Kiv.Client.Home.UIDialogTeamProfile.eClubPermissions;
using static Kiv.Protocol.eClubRoleTypeCode;

namespace Kiv.Client.Tests.Home;

public sealed class ClubCommandTests
{
    /// <summary>
    /// Equality asks for the exact set of flags, so one permission too many fails like one too few.
    /// Sharing a club is not enough by itself: with no valid role on either side, the last row
    /// allows nothing.
    /// </summary>
    [Theory]
    [InlineData(LEADER, SUB_LEADER, true, Practice | Yell | Demote | Transfer)]
    [InlineData(LEADER, EXPERT, true, Practice | Yell | Promote | Demote)]
    [InlineData(LEADER, MEMBER, true, Practice | Yell | Explusion | Promote)]
    [InlineData(LEADER, INVALID, false, Invite)]
    [InlineData(LEADER, MEMBER, false, None)]
    [InlineData(SUB_LEADER, LEADER, true, Practice | Yell)]
    [InlineData(SUB_LEADER, SUB_LEADER, true, Practice | Yell | Demote)]
    [InlineData(SUB_LEADER, MEMBER, true, Practice | Yell | Explusion | Promote)]
    [InlineData(SUB_LEADER, INVALID, false, Invite)]
    [InlineData(MEMBER, LEADER, true, Practice | Yell)]
    [InlineData(MEMBER, INVALID, false, None)]
    [InlineData(INVALID, INVALID, true, None)]
    public void What_a_role_allows(
        eClubRoleTypeCode own, eClubRoleTypeCode other, bool isSameClub, UIDialogTeamProfile.eClubPermissions permissions) =>
        Assert.Equal(permissions, UIDialogTeamProfile.PermissionsOf(own, other, isSameClub));
}

public sealed class TeamProfileTests() : OwnTime(TimeSpan.FromMinutes(5))
{
    Driver Driver => _game.Driver;

    [Fact]
    public void The_own_team_is_renamed_once_and_one_profile_makes_room_for_the_next()
    {
        _game.CloseDialogs();
        UIDialogTeamProfile.Open(TeamDataModel.TeamId);
        Driver.WaitForRest();
        Driver.Tap("NameButton");
        Driver.WaitForRest();
        Driver.Tap("TextField");
        // The blanks around the name are part of the test, as the stored name must come back
        // without them.
        Driver.Type("  岬ギアーズ ");
        Driver.Press(Key.Enter);
        Driver.WaitForRest();
        Driver.Tap("SendButton");
        Driver.WaitForRest();
        Assert.Equal("岬ギアーズ", TeamDataModel.TeamInfo.Value.TeamName.Value);
        // The open dialog must follow the data at once, without being opened again.
        Assert.Equal("岬ギアーズ", Driver.Find("UIDialogTeamProfile").GetComponentInChildren<TeamProfilePresenter>()!.textName!.Content);
        Driver.Tap("NameButton");
        Driver.WaitForRest();
        // The button no longer opens the dialog after the first change.
        Assert.Null(Driver.TryFind("UIDialogTeamNameChange"));

        var series = RegularSeriesDataModel.RegularSeriesCollection[0];
        // The own team may be on either side of the series, so the other side is taken.
        UIDialogTeamProfile.Open(series.HomeTeamId == TeamDataModel.TeamId ? series.AwayTeamId : series.HomeTeamId);
        Driver.WaitFor("CommandButton");
        Driver.WaitForRest();
        // The own profile was never closed, so a button left over from it would be found here.
        Assert.Null(Driver.TryFind("NameButton"));
        UIManager.BackDialog();
        Driver.WaitForRest();
        // One step back must reach the bare screen. Had the second profile been stacked on the
        // first, the first would still be the tail.
        Assert.Same(UIManager.currentScreen, UIManager.currentScreen!.tail);
    }
}
