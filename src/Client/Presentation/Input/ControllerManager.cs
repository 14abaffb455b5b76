using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Reads what the player does with gamepad, keyboard and mouse, and leads it to the menus. One lives for the whole
/// run.</summary>
public sealed partial class ControllerManager : VyrnBehaviour
{
    public static ControllerManager? Inst { get; private set; }

    public bool IsInitialised { get; private set; }
    public InputPlayer CurrentPlayer => Engine.Mapping.Player1;
    public VirtualMouse PlayerMouse => Engine.VirtualMouse;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!LivesOnAsOnlyOne(Inst)) return;
        Inst = this;
        Init();
    }

    protected override void OnUpdate()
    {
        if (!IsInitialised) return;
        focus.Update();
        FindLostPointer();
        if (HasHighlightTurned) CheckIfAnyObjectsAreHighlighted();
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
        Engine.Events.DragThreshold = MathF.Max(
            Engine.Events.DragThreshold, MathF.Truncate(Engine.Screen.DotsPerInch / DPI_SCALAR * Engine.Events.DragThreshold));
        VirtualPointerDefaultSensitivity = PlayerMouse.PointerSpeed;
        SetControllerControlScheme(ControllerControlSchemes.Default);
        SetControllerDPadSpeed(DefaultSetting);
        SetControllerRightStickScrollSpeed(DefaultSetting);
        SetScreenResolutionModifier();
        RefreshUserVariables();
        InitVirtualPointer();
        OnActiveControllerChanged(Engine.Mapping.LastActive);
        Listen();
        ResetPrimaryUser();
        IsInitialised = true;
    }

    void Listen()
    {
        OnInputActionEvent += OnMenuControllerInput;
        OnInputActionEvent += ScrollWithRightStick;
        CurrentPlayer.Happened += OnInputChanged;
        PlayerMouse.ScreenPositionChanged += OnScreenPositionChanged;
        PlayerMouse.ButtonStateChanged += OnButtonStateChanged;
        Selectable.HighlightChanged += OnHighlightChanged;
        Engine.Events.DeviceEventRead += NoteMouse;
        Engine.Mapping.LastActiveChanged += OnActiveControllerChanged;
        Engine.Mapping.Connected += OnControllerConnected;
        Engine.Mapping.Disconnected += OnControllerDisconnected;
        Engine.Screen.Changed += OnScreenChanged;
        BeginNavigation();
    }

    void StopListening()
    {
        CurrentPlayer.Happened -= OnInputChanged;
        PlayerMouse.ScreenPositionChanged -= OnScreenPositionChanged;
        PlayerMouse.ButtonStateChanged -= OnButtonStateChanged;
        Selectable.HighlightChanged -= OnHighlightChanged;
        Engine.Events.DeviceEventRead -= NoteMouse;
        Engine.Mapping.LastActiveChanged -= OnActiveControllerChanged;
        Engine.Mapping.Connected -= OnControllerConnected;
        Engine.Mapping.Disconnected -= OnControllerDisconnected;
        Engine.Screen.Changed -= OnScreenChanged;
        EndNavigation();
    }

    /// <summary>By the next frame everything lies elsewhere, perhaps not under the gamepad's pointer any more.</summary>
    void OnScreenChanged(int width, int height)
    {
        SetScreenResolutionModifier(width, height);
        MecUtility.DoActionAfterCertainAmountOfFrames(this, 2, () => IsPointerLost = PlayerMouse.IsEnabled);
    }

    void OnInputChanged(InputActionEvent happened) => inputAction?.Invoke(happened);

    /// <summary>Controls also come and go under a pointer that rests.</summary>
    void OnHighlightChanged(Selectable control, bool isOn) => RequestCheckIfAnyObjectsAreHighlighted();
    void OnScreenPositionChanged(Vector2 position) => RequestCheckIfAnyObjectsAreHighlighted();
    void OnButtonStateChanged(InputAction button, bool isPressed) => RequestCheckIfAnyObjectsAreHighlighted();
}
