/*
 * Checks that GameCulture.Fix overrides a German culture, in the calling code and in a task, so
 * figures keep decimal points and grouping commas.
 */
using System.Globalization;
using Kiv.Client.Core;
using Xunit;

namespace Kiv.Client.Tests.Core;

public class GameCultureTests
{
    [Fact]
    public async Task Figures_look_the_same_on_a_foreign_computer()
    {
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("de-DE");
        GameCulture.Fix();
        Assert.Equal("1,234 0.50 70%", $"{1234:N0} {0.5:F2} {0.7:P0}");
        Assert.Equal("0.5", await Task.Run(() => $"{0.5}", TestContext.Current.CancellationToken));
    }
}
