/*
 * Offers the requests of RequestForm in a dropdown, writes the chosen one as a blank form into the
 * body field, and on a click reads the text back and sends it. The dropdown's index is used
 * directly on RequestForm.Requests, so the options must keep that order.
 */
using Kiv.Client.Api;
using Kiv.Protocol;

namespace Kiv.Client.DevTools;

/// <summary>Lets any request be chosen, filled in and sent.</summary>
public sealed class ApiTestRequestPresenter : Component
{
    Dropdown m_DropdownApiList = null!;
    KivButtonEx m_ButtonRequest = null!;
    InputField m_RequestBody = null!;

    protected override void OnStart()
    {
        m_DropdownApiList.Options = [.. RequestForm.Requests.Select(type => type.Name)];
        // Subscribed before the first choice below, so that this choice can fill the body too.
        m_DropdownApiList.Changes.Subscribe(index => m_RequestBody.Text = RequestForm.Write(RequestForm.Requests[index])).AddTo(this);
        // Whoever taps without looking must not delete his account.
        m_DropdownApiList.Value = RequestForm.Requests.ToList().IndexOf(typeof(EchoRequestPacket));
        ApiManager.isBusy.Subscribe(isBusy => m_ButtonRequest.Interactable = !isBusy).AddTo(this);
    }

    void OnClickRequest()
    {
        try
        {
            // Read throws before Send is reached, so an unreadable text sends nothing.
            RequestForm.Read(RequestForm.Requests[m_DropdownApiList.Value], m_RequestBody.Text).Send();
        }
        catch (FormatException e)
        {
            Debug.LogError("The request cannot be read:", e.Message);
            UIToast.instance.ShowToast($"リクエストを読み取れません。\n{e.Message}");
        }
    }
}
