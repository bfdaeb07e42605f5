/*
 * Looks up an event by its id and invokes it, or logs an error when none matches.
 */
namespace Kiv.Client.UI;

/// <summary>Events that animations and buttons set off by name.</summary>
public sealed class EventContainer : Component
{
    [OwnedData]
    public sealed class NamedEvent
    {
        public string id = "";
        public TemplateEvent action = new();
    }

    public List<NamedEvent> events = [];

    public void KickEvent(string id)
    {
        // Ids match by exact case, and the first of equal ones wins.
        if (events.Find(named => named.id == id) is { } found)
            found.action.Invoke();
        else
            Debug.LogError("Not found event id : " + id, Owner);
    }
}
