/*
 * Gives store tests a known start and a way to feed them server answers without a network. The
 * constructor resets the static state for each test; derived classes then call Answer and read the
 * data models.
 */
using Kiv.Client.Api;
using Kiv.Client.Data;
using Kiv.Engine.Loop;
using Kiv.Protocol;

namespace Kiv.Client.Tests.Data;

/// <summary>Team 7 in an empty game, to which a test hands answers as the server would send them.</summary>
public abstract class Answers
{
    public const int Own = 7, Other = 812;

    protected static readonly ApiResponseMeta s_japan = new() { timeZoneCode = TimeZoneCode.JST };

    protected readonly Game m_game = new();

    protected Answers()
    {
        ApiTimeUtil.DisplayZone = TimeZoneCode.JST;
        ApiManager.Initialize(new ApiRequestMeta { uid = "tester", playerId = Own.ToString() });
        Store.Reset();
        TeamDataModel.OverWriteTeamId(Own);
    }

    /// <summary>
    /// Runs the steps a response goes through after parsing. Publishing comes last, because the
    /// stores listening there need a response whose request and time zone processing is done.
    /// </summary>
    protected static void Answer<TRequest, TResponse>(ApiRequest<TRequest, TResponse> request, TResponse response)
        where TRequest : ApiRequest<TRequest, TResponse>
        where TResponse : ApiResponsePacket, new()
    {
        request.PostDeserialize(response);
        response.OnAfterDeserialize(s_japan);
        ApiRequest<TRequest, TResponse>.response.Publish(response);
    }

    /// <summary>The server's clock, as unix seconds.</summary>
    protected static void SetClock(long unixTime)
    {
        ApiTimeUtil.SetServerTime(unixTime);
        ApiTimeUtil.Update(0);
    }

    /// <summary>
    /// The player id is the card id plus 100, so card 5 is player 105. A negative slot means the
    /// card is not training, which also decides its status.
    /// </summary>
    protected static TeamStockPlayerResponseEntity Card(long id, int trainingSlot = -1, long trainingEnd = 0) => new()
    {
        uniquePlayerId = id, playerId = 100 + (int)id, trainingSlotId = trainingSlot, trainingEndTime = trainingEnd,
        stockStatus = (int)(trainingSlot < 0 ? eStockStatusCode.STAY : eStockStatusCode.ON_TRAINING_SHUFFLE),
    };
}
