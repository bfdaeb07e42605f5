/*
 * Clears the downloaded asset bundles and the cached master data in steps driven by
 * cacheClearState. The button enters Check, which waits for running bundle operations and moves on
 * to Delete, or to Fail when they take too long; Delete ends in Sucsess. CacheClearStateSet starts
 * the work of each state, and ResultSet reports either outcome. The routines raise a named barrier
 * that ResultSet lowers and OnDestroy removes.
 */
using System.Collections;
using Kiv.Client.Assets;
using Kiv.Client.Boot;
using Kiv.Client.Data;

namespace Kiv.Client.Options;

/// <summary>Throws away everything that was downloaded, and starts over. What is under way may end before.</summary>
public sealed class UIDialogCacheClear : UIDialog
{
    public enum eCacheClearState { Ready, Check, Delete, Fail, Sucsess }

    const float Interval = 0.5f, Patience = 10;
    const string BarrierName = "CacheClear";

    public eCacheClearState cacheClearState { get; private set; }

    public void OnCacheClearBtnCallBack()
    {
        // Taps during Check or Delete are ignored so that two routines do not run together; after
        // a failure the player may try again.
        if (cacheClearState is eCacheClearState.Ready or eCacheClearState.Fail)
            CacheClearStateSet(eCacheClearState.Check);
    }

    public void CacheClearStateSet(eCacheClearState state)
    {
        // Stored before the switch because ResultSet reads it to tell success from failure.
        cacheClearState = state;
        switch (state)
        {
            case eCacheClearState.Check:
                StartRoutine(CacheClearCheck());
                break;
            case eCacheClearState.Delete:
                StartRoutine(CleanCache());
                break;
            case eCacheClearState.Fail or eCacheClearState.Sucsess:
                ResultSet();
                break;
        }
    }

    IEnumerator CacheClearCheck()
    {
        for (var waited = 0f; AssetBundleManager.m_InProgressOperations.Count > 0; waited += Interval)
        {
            // With steps of 0.5 and a limit of 10, the test first holds at 10.5, after 21 waits.
            // When nothing is in progress the loop is skipped and deletion starts at once.
            if (waited > Patience)
            {
                CacheClearStateSet(eCacheClearState.Fail);
                yield break;
            }
            UIBarrierKiv.instance?.SetBarrier(BarrierName, true);
            yield return new WaitForSeconds(Interval);
        }
        CacheClearStateSet(eCacheClearState.Delete);
    }

    IEnumerator CleanCache()
    {
        UIBarrierKiv.instance?.SetBarrier(BarrierName, true);
        // The master cache is deleted only once this routine has finished.
        yield return AssetBundleManager.ClearAll();
        MasterDataModelUtility.DeleteMasterCache();
        CacheClearStateSet(eCacheClearState.Sucsess);
    }

    void ResultSet()
    {
        UIBarrierKiv.instance?.SetBarrier(BarrierName, false);
        var isCleared = cacheClearState == eCacheClearState.Sucsess;
        // Only a success leads back to the splash screen; after a failure there is nothing to run.
        Action? restart = isCleared ? () => UIManager.ReqScreen<UIScreenSplash>() : null;
        UIDialogCommon.Tell(
            "キャッシュクリア",
            isCleared
                ? "キャッシュクリアに成功しました。\nタイトル画面へ戻ります。"
                : "キャッシュクリアに失敗しました。\nダウンロード完了後、\n『オプション』画面から再度お試しください。",
            restart);
    }

    protected override void OnDestroy()
    {
        // Covers a dialog destroyed in mid-routine, before ResultSet could lower the barrier.
        UIBarrierKiv.instance?.RemoveCondition(BarrierName);
        base.OnDestroy();
    }
}
