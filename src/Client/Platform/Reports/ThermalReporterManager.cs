namespace Ostrevan.Client;

/// <summary>Knows how warm the device is, and whether it saves power. One lives for the whole run; the device's sensors tell it.</summary>
public sealed class ThermalReporterManager : VyrnBehaviour
{
    public enum ThermalState { Unknown = -1, None, Light, Moderate, Severe, Critical, Emergency, Shutdown, Count }

    public static ThermalReporterManager? Inst { get; private set; }

    public event Action<ThermalState>? OnThermalStateChangedEvent;
    public event Action<bool>? OnLowPoweredStateChangedEvent;

    /// <summary>Stays unknown on computers, which tell nobody.</summary>
    public ThermalState CurrentThermalState { get; private set; } = ThermalState.Unknown;
    public bool IsLowPoweredModeEnabled { get; private set; }

    public static ThermalState GetCurrentThermalState() => Inst?.CurrentThermalState ?? ThermalState.Unknown;
    public static bool GetCurrentLowPoweredMode() => Inst?.IsLowPoweredModeEnabled == true;

    public void OnThermalStateChanged(ThermalState newThermalState)
    {
        if (newThermalState == CurrentThermalState) return;
        CurrentThermalState = newThermalState;
        OnThermalStateChangedEvent?.Invoke(newThermalState);
    }

    public void OnLowPowerModeChanged(bool isPowerSaveMode)
    {
        if (isPowerSaveMode == IsLowPoweredModeEnabled) return;
        IsLowPoweredModeEnabled = isPowerSaveMode;
        OnLowPoweredStateChangedEvent?.Invoke(isPowerSaveMode);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (LivesOnAsOnlyOne(Inst)) Inst = this;
    }

    protected override void OnDestroyed()
    {
        if (Inst == this) Inst = null;
        base.OnDestroyed();
    }
}
