/*
 * Offers a signed card for sharing and pays the daily reward. Offer describes the post and tells
 * whether today's crystals are already taken; Reward pays them. Both rely on SharedDay in the
 * team's ShopBook.
 */
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.Serving;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Shop;

/// <summary>A newly signed card can be shown to friends. The first time each day brings crystals.</summary>
public static class Sharing
{
    const int NewCard = 1, Crystals = 5;

    public static SnsShareResponseEntity Offer(Session session, int cardId) => new()
    {
        shareEnable = true, shareType = NewCard, rewardCrystalNum = Crystals,
        receivedReward = ShopBook.Of(session).SharedDay == session.Today,
        twitterText = $"{session.World.Card(cardId).Person.FullName}が{session.Team.Name}に入団しました！ #九回裏",
        shareUrl = session.Services.Address + "web/official", shareImageUrl = $"{session.Services.Address}picture/share/{cardId}",
    };

    public static SnsShareResponsePacket Reward(SnsShareRequestPacket request, Session session)
    {
        Refusal.Unless(request.shareType == NewCard && session.World.HasCard(request.playerId),
            eKivApiErrorCode.INVALID_PARAM, "シェアできませんでした。");
        var book = ShopBook.Of(session);
        // Must be read before SharedDay is overwritten below. Later shares on the same day succeed
        // but bring no crystals.
        var isFirst = book.SharedDay != session.Today;
        if (isFirst)
            session.Team.Purse.AddCrystals(Crystals);
        book.SharedDay = session.Today;
        // Offer runs after the day is stored, so the new answer already shows the reward as
        // received.
        return new()
        {
            receivingReward = isFirst, teamAccount = TeamAnswers.Account(session.Team), snsShare = Offer(session, request.playerId)
        };
    }
}
