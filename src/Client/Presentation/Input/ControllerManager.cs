namespace Ostrevan.Client;

/// <summary>Reads what the player does with gamepad, keyboard and mouse, and leads it to the menus. One lives for the whole
/// run.</summary>
public sealed partial class ControllerManager : VyrnBehaviour
{
    public static ControllerManager? Inst { get; private set; }

    public bool IsInitialised { get; private set; }
    public InputPlayer CurrentPlayer => Engine.Mapping.Player1;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Inst.Exists())
        {
            Object.Destroy();
            return;
        }
        Inst = this;
        Transform.SetParent(null);
        DontDestroyOnLoad();
        Init();
    }

    protected override void OnDestroyed()
    {
        if (Inst == this)
        {
            Inst = null;
            StopListening();
        }
        base.OnDestroyed();
    }

    void Init()
    {
        CurrentInputType = InputType.Count;
        OnActiveControllerChanged(Engine.Mapping.LastActive);
        Engine.Mapping.LastActiveChanged += OnActiveControllerChanged;
        IsInitialised = true;
    }

    void StopListening() => Engine.Mapping.LastActiveChanged -= OnActiveControllerChanged;
}
