namespace Ostrevan.Client;

/// <summary>Keeps its object when scenes change. A second object with the same id removes itself.</summary>
public sealed class DontDestroy : VyrnBehaviour
{
    static readonly Dictionary<string, DontDestroy> alive = [];

    public bool NameIsHandleId { get; set; } = true;
    public string HandleId { get; set; } = "";

    protected override void OnCreated()
    {
        if (NameIsHandleId) HandleId = Object.Name;
        if (LivesOnAsOnlyOne(alive.GetValueOrDefault(HandleId)) && HandleId != "") alive[HandleId] = this;
    }

    protected override void OnDestroyed()
    {
        if (alive.GetValueOrDefault(HandleId) == this) alive.Remove(HandleId);
        base.OnDestroyed();
    }
}
