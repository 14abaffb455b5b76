namespace Ostrevan.Client;

/// <summary>A setting between two ends. It acts while it is moved, and is kept when the player leaves it.</summary>
public sealed class SettingsSliderEntry : VyrnBehaviour
{
    const float Width = 360;

    Action<float> store = null!;

    public required Slider Slider { get; init; }

    public static SettingsSliderEntry Create(float value, Action<float> onChanged, Action<float> store)
    {
        var entry = new SettingsSliderEntry { Slider = Kit.Slider(value, onChanged), store = store };
        entry.Slider.Object.Sized(width: Width);
        entry.Slider.Object.Add(entry);
        return entry;
    }

    public void Store() => store(Slider.Value);

    /// <summary>Over the open settings a new day may begin, or the window be closed.</summary>
    protected override void OnEnabled()
    {
        StructureController.Restarting += Store;
        Engine.Application.Quitting += StoreAtOnce;
    }

    protected override void OnDisabled()
    {
        StructureController.Restarting -= Store;
        Engine.Application.Quitting -= StoreAtOnce;
    }

    void StoreAtOnce()
    {
        Store();
        SaveDataManager.Inst.SaveCoroutineImmediate();
    }
}
