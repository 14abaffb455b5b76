namespace Ostrevan.Client;

// The player's pointers count while no menu is busy.
public sealed partial class StructureController
{
    TaskHandle updateEventModuleHandle;

    /// <summary>How many menus are loading or moving.</summary>
    public int BlockInputCount { get; private set; }

    /// <summary>Pointers count again, or no longer.</summary>
    public event Action<bool>? OnMouseInputChanged;

    public void ForceEnableMouseInput()
    {
        if (OverlayMenu is { Object.ActiveSelf: true })
        {
            OverlayMenu.Deactivate(final: false);
            OverlayMenu.BeginHide(null);
            OverlayMenu.BeginFadeOutByRate(OverlayFade);
        }
        BeginUpdateEventModule(isOn: true);
    }

    public void ForceDisableMouseInput() => BeginUpdateEventModule(isOn: false);

    /// <summary>Ends what was forced.</summary>
    public void ResetInputState()
    {
        if (BlockInputCount < 1) ForceEnableMouseInput();
        else ForceDisableMouseInput();
    }

    /// <summary>Lets the menus of a layer block the input and change rooms.</summary>
    public void InitialiseMenuSystem(MenuSystem menuSystem)
    {
        RemoveMenuSystem(menuSystem);
        menuSystem.OnActiveMenu += EnableMouseInput;
        menuSystem.OnInactiveMenu += DisableMouseInput;
        menuSystem.OnRequestRoomChange = OnRequestRoomChange;
        menuSystem.OnRequestCurrentRoom = GetCurrentRoomController;
        menuSystem.OnRequestSecondaryRoom = GetSecondaryRoomController;
        menuSystem.RequestSendControllerEventToSecondaryRoomControllers = SecondaryRoomSendOnControllerEvent;
        for (var i = 0; i < menuSystem.InputHolds; i++) DisableMouseInput();
    }

    /// <summary>Gives back the input that the layer holds: it may go while it moves.</summary>
    public void RemoveMenuSystem(MenuSystem menuSystem)
    {
        if (menuSystem.OnRequestCurrentRoom == null) return;
        for (var i = 0; i < menuSystem.InputHolds; i++) EnableMouseInput();
        menuSystem.OnActiveMenu -= EnableMouseInput;
        menuSystem.OnInactiveMenu -= DisableMouseInput;
        menuSystem.OnRequestRoomChange = null;
        menuSystem.OnRequestCurrentRoom = null;
        menuSystem.OnRequestSecondaryRoom = null;
        menuSystem.RequestSendControllerEventToSecondaryRoomControllers = null;
    }

    void DisableMouseInput()
    {
        if (BlockInputCount++ == 0) ForceDisableMouseInput();
    }

    void EnableMouseInput()
    {
        if (--BlockInputCount < 0)
            throw new InvalidOperationException(
                "BlockInputCount < 0 - This means that a menu somewhere is enabling mouse input without a matching disable before that");
        if (BlockInputCount == 0) ForceEnableMouseInput();
    }

    void BeginUpdateEventModule(bool isOn) =>
        updateEventModuleHandle = Engine.Tasks.StartSingle(UpdateEventModuleAsync(isOn), updateEventModuleHandle, under: Object);

    IEnumerator<Wait> UpdateEventModuleAsync(bool isOn)
    {
        if (!isOn) AcceptPointers(false);
        yield return Wait.NextFrame;
        AcceptPointers(isOn);
        if (isOn) ControllerManager.Inst?.RequestCheckIfAnyObjectsAreHighlighted();
        ControllerManager.Inst?.EnableVirtualPointerVisibility(isOn);
        OnMouseInputChanged?.Invoke(isOn);
    }

    void AcceptPointers(bool areAccepted) => (Engine.Events.AcceptsMouse, Engine.Events.AcceptsTouch) = (areAccepted, areAccepted);
}
