/*
 * Checks the conversion between Unix seconds and a zone's wall clock, and the running clock, which
 * takes its base from SetServerTime and moves on with the time passed to Update. The clock is
 * static state, so sharing a collection with EveryPacketTests keeps the two classes from running
 * in parallel.
 */
using System.Globalization;
using Xunit;

namespace Kiv.Protocol.Tests;

[Collection("server clock")]
public class ApiTimeUtilTests
{
    [Theory]
    [InlineData(0, TimeZoneCode.JST, "1970-01-01T09:00:00Z")]
    [InlineData(0, TimeZoneCode.CNT, "1969-12-31T20:30:00Z")]
    [InlineData(1_700_000_000, TimeZoneCode.UTC, "2023-11-14T22:13:20Z")]
    [InlineData(0, TimeZoneCode.INVALID, "1970-01-01T00:00:00Z")]
    public void Zones_there_and_back(long unixTime, TimeZoneCode zone, string wallClock)
    {
        // The value has UTC kind even when it shows local time, hence the Z in each row. Zero
        // seconds in CNT lands 3.5 hours earlier, on the previous day.
        var time = ApiTimeUtil.ToDateTime(unixTime, zone);
        Assert.Equal(wallClock, time.ToString("yyyy-MM-ddTHH:mm:ssK", CultureInfo.InvariantCulture));
        Assert.Equal(unixTime, ApiTimeUtil.ToUnixTime(time, zone));
    }

    [Fact]
    public void Follows_the_server_and_runs_on_real_time()
    {
        ApiTimeUtil.Update(10f);
        ApiTimeUtil.SetServerTime(1000);
        // 1.5 seconds after 1000 gives 1001, because the fraction is dropped.
        ApiTimeUtil.Update(11.5f);
        Assert.Equal(ApiTimeUtil.ToDateTime(1001), ApiTimeUtil.UtcNow.CurrentValue);
        ApiTimeUtil.SetServerTime(500);
        ApiTimeUtil.Update(11.5f);
        Assert.Equal(ApiTimeUtil.ToDateTime(500), ApiTimeUtil.UtcNow.CurrentValue);

        // An answer without a time leaves the clock alone.
        new ApiResponseInfoEntity().OnAfterDeserialize(new ApiResponseMeta());
        ApiTimeUtil.Update(11.5f);
        Assert.Equal(ApiTimeUtil.ToDateTime(500), ApiTimeUtil.UtcNow.CurrentValue);
    }
}
