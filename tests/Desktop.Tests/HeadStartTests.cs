/*
 * Runs the ahead-of-time compilation of the game with the error log redirected into a list, which
 * must stay empty, and restores the log even on failure.
 */
using Kiv.Engine;
using Xunit;

namespace Kiv.Desktop.Tests;

public sealed class HeadStartTests
{
    [Fact]
    public void All_of_the_game_compiles_ahead_and_nothing_is_said_on_the_terminal()
    {
        var (before, said) = (Log.ErrorSink, new List<string>());
        Log.ErrorSink = said.Add;
        try
        {
            HeadStart.CompileAll();
        }
        finally
        {
            Log.ErrorSink = before;
        }
        Assert.Empty(said);
    }
}
