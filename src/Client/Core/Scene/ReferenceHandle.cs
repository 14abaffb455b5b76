using System.Runtime.CompilerServices;

namespace Ostrevan.Client;

/// <summary>Makes its object known by an id. The first with an id wins; when it goes, the next one takes its place.</summary>
public class ReferenceHandle : VyrnBehaviour
{
    // Every engine knows its own objects only.
    static readonly ConditionalWeakTable<Engine, Dictionary<string, List<ReferenceHandle>>> handlesOfEngines = [];

    Dictionary<string, List<ReferenceHandle>> home = [];
    string? registeredId;

    public bool NameIsHandleId { get; set; } = true;
    public string HandleId { get; set; } = "";

    /// <summary>The object is known from its creation to its end, and not only while it is active.</summary>
    public bool KeepReferenceWhenInactive { get; set; }

    public static ReferenceHandle? Get(string handleId) =>
        handlesOfEngines.GetOrCreateValue(Engine).TryGetValue(handleId, out var known) ? known.Find(handle => handle.Exists()) : null;

    public static SceneObject? GetObject(string handleId) => Get(handleId)?.Object;
    public static T? Get<T>(string handleId) where T : class => Get(handleId)?.GetComponent<T>();

    protected override void OnCreated()
    {
        if (KeepReferenceWhenInactive) Register();
    }

    protected override void OnEnabled()
    {
        if (!KeepReferenceWhenInactive) Register();
    }

    protected override void OnDisabled()
    {
        if (!KeepReferenceWhenInactive) Unregister();
    }

    protected override void OnDestroyed()
    {
        Unregister();
        base.OnDestroyed();
    }

    void Register()
    {
        registeredId = NameIsHandleId ? Object.Name : HandleId;
        if (Get(registeredId) != null) Debug.LogError("Attempting to add duplicate ReferenceHandle key: " + registeredId);
        home = handlesOfEngines.GetOrCreateValue(Engine);
        if (!home.TryGetValue(registeredId, out var known)) home[registeredId] = known = [];
        known.Add(this);
    }

    void Unregister()
    {
        if (registeredId == null || !home.TryGetValue(registeredId, out var known)) return;
        known.Remove(this);
        if (known.Count == 0) home.Remove(registeredId);
        registeredId = null;
    }
}
