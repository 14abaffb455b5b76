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
        if (HandleId != "" && alive.TryGetValue(HandleId, out var first) && first.Exists())
        {
            Object.Destroy();
            return;
        }
        if (HandleId != "") alive[HandleId] = this;
        Transform.SetParent(null);
        DontDestroyOnLoad();
    }

    protected override void OnDestroyed()
    {
        if (alive.GetValueOrDefault(HandleId) == this) alive.Remove(HandleId);
        base.OnDestroyed();
    }
}
