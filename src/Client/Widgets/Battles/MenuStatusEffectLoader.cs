namespace Ostrevan.Client;

/// <summary>Lends menus the effects that they tell of, while the map of an event is open.</summary>
public sealed class MenuStatusEffectLoader : VyrnBehaviour
{
    public const int LUA_VM_ID = 1;

    readonly StatusEffectBook effects = new(LUA_VM_ID);

    public static MenuStatusEffectLoader? Inst { get; private set; }

    /// <summary>Null for an effect that is not known, and while nobody has loaded any.</summary>
    public static BattleStatusEffect? Find(string? statusEffectId) => Inst?.effects.Find(statusEffectId);

    public bool IsLoaded() => effects.IsLoaded;

    public void Initialize()
    {
        if (Inst != null)
        {
            Debug.LogError("Only 1 MenuStatusEffectsLoader should exist");
            return;
        }
        Inst = this;
        effects.BeginLoad(this);
    }

    public BattleStatusEffect GetStatusEffect(string statusEffectId) =>
        effects.Find(statusEffectId) ?? throw new KeyNotFoundException($"Could not load status effect lua for {statusEffectId}");

    public void Unload()
    {
        if (Inst == this) Inst = null;
        effects.Unload();
    }

    protected override void OnDestroyed()
    {
        Unload();
        base.OnDestroyed();
    }
}
