using System.Numerics;

namespace Tabletop;

/// <summary>Turns what devices did into events of scene objects, and knows the one selected object.</summary>
public sealed class EventSystem
{
    public const double SecondsOfDoubleClick = 0.4;
    /// <summary>How far a hand slips between its two clicks, in canvas units.</summary>
    public const float SlipOfDoubleClick = 24;

    readonly Engine engine;
    readonly List<PointerData> pointers = [];
    readonly List<RaycastHit> hits = [];
    Items<DeviceEvent> read;
    SceneObject? selected;

    internal EventSystem(Engine engine)
    {
        this.engine = engine;
        Raycaster = new InterfaceRaycaster(engine.Interface);
        engine.Steps.Add(FrameStep.Input, Read);
    }

    public InterfaceRaycaster Raycaster { get; }
    public PointerData Mouse => GetPointer(-1);
    public IEnumerable<PointerData> Touches => pointers.Where(pointer => pointer is { Id: >= 0, IsDown: true });

    /// <summary>In real time, when the player last pressed something by pointer, Enter, Space or the south button, though nothing took it.
    /// </summary>
    public double PressedAt { get; private set; } = double.NegativeInfinity;

    /// <summary>Off, no pointer events come from that device at all. Hover is found anew when it comes back.</summary>
    public bool AcceptsMouse { get; set; } = true;
    public bool AcceptsTouch { get; set; } = true;

    /// <summary>How far a pressed pointer moves, in canvas units, before it drags.</summary>
    public float DragThreshold { get; set; } = 10;

    /// <summary>When the player last moved or pressed something, in real time. Sticks of gamepads are never quite still.</summary>
    public double LastUsed { get; private set; } = double.NegativeInfinity;

    /// <summary>Every device event of the frame, before pointers and the selected control use it.</summary>
    public event Action<DeviceEvent>? DeviceEventRead;

    public SceneObject? Selected
    {
        get => selected = selected.IfExists();
        set
        {
            if (selected.IfExists() == value) return;
            var before = selected.IfExists();
            selected = value;
            Left = null;
            before?.Tell<IDeselected>(static handler => handler.OnDeselected());
            if (selected == value) value?.Tell<ISelected>(static handler => handler.OnSelected());
        }
    }

    /// <summary>What was selected until the player pressed where there is nothing.</summary>
    public SceneObject? Left { get => field = field.IfExists(); private set; }

    void Read()
    {
        read = engine.Devices.Take();
        foreach (var deviceEvent in read)
        {
            if (deviceEvent.Kind is <= DeviceEventKind.Composition or DeviceEventKind.GamepadButtonDown) LastUsed = engine.Clock.RealTime;
            if (IsPress(deviceEvent)) PressedAt = engine.Clock.RealTime;
            // The system lets go of what is held then, not the player.
            if (deviceEvent.Kind == DeviceEventKind.FocusLost)
                foreach (var pointer in pointers.ToArray()) LetGo(pointer);
            DeviceEventRead?.Invoke(deviceEvent);
            if (deviceEvent.Kind is DeviceEventKind.KeyDown or DeviceEventKind.KeyRepeat)
                Selected?.Tell<IKeyboard>(handler => handler.OnKey((Key)deviceEvent.Code));
            else if (deviceEvent.Kind == DeviceEventKind.Text)
                Selected?.Tell<IKeyboard>(handler => handler.OnText(char.ConvertFromUtf32(deviceEvent.Code)));
            else if (deviceEvent.Kind == DeviceEventKind.Composition)
                Selected?.Tell<IKeyboard>(handler =>
                    handler.OnComposition(deviceEvent.Name ?? "", (int)deviceEvent.Value.X, (int)deviceEvent.Value.Y));
        }
    }

    static bool IsPress(in DeviceEvent deviceEvent) => deviceEvent.Kind switch
    {
        DeviceEventKind.PointerDown => true,
        DeviceEventKind.KeyDown => (Key)deviceEvent.Code is Key.Enter or Key.Space,
        DeviceEventKind.GamepadButtonDown => (GamepadButton)deviceEvent.Code == GamepadButton.South,
        _ => false,
    };

    /// <summary>Pointer events and clicks; the actions that players have mapped were told before.</summary>
    internal void UsePointers()
    {
        foreach (var deviceEvent in read)
            if (deviceEvent.Kind <= DeviceEventKind.Scroll) ReadPointer(deviceEvent);
        for (var i = 0; i < pointers.Count; i++)
            if (!Accepts(pointers[i])) LetGo(pointers[i]);
        // What moved under a resting pointer is hovered too.
        if (AcceptsMouse) Hover(Mouse);
    }

    bool Accepts(PointerData pointer) => pointer.Id < 0 ? AcceptsMouse : AcceptsTouch;

    void ReadPointer(in DeviceEvent deviceEvent)
    {
        var pointer = GetPointer(deviceEvent.Device);
        if (!Accepts(pointer))
        {
            if (deviceEvent.Kind != DeviceEventKind.Scroll) pointer.Position = engine.Screen.FromPixel(deviceEvent.Value);
            return;
        }
        if (deviceEvent.Kind == DeviceEventKind.Scroll)
        {
            Scroll(pointer, deviceEvent.Value);
            return;
        }
        Move(pointer, engine.Screen.FromPixel(deviceEvent.Value));
        if (deviceEvent.Kind == DeviceEventKind.PointerDown) Press(pointer, deviceEvent.Device < 0 ? deviceEvent.Code : 0);
        if (deviceEvent.Kind == DeviceEventKind.PointerUp && pointer.Button == (deviceEvent.Device < 0 ? deviceEvent.Code : 0))
            Release(pointer);
    }

    PointerData GetPointer(int id)
    {
        foreach (var known in pointers)
            if (known.Id == id) return known;
        var pointer = new PointerData(id) { Position = new Vector2(-1) };
        pointers.Add(pointer);
        return pointer;
    }

    public void Move(PointerData pointer, Vector2 position)
    {
        pointer.Delta = position - pointer.Position;
        pointer.Position = position;
        Hover(pointer);
        if (pointer.IsDown && pointer.Dragged.Exists()) Drag(pointer);
    }

    public void Press(PointerData pointer, int button = 0)
    {
        if (pointer.IsDown)
        {
            if (button != 0 || pointer.Button == 0) return;
            // Whoever clicks means that, whatever else is still held.
            GiveUp(pointer);
        }
        Hover(pointer);
        pointer.IsDown = true;
        pointer.Button = button;
        pointer.PressPosition = pointer.Position;
        pointer.IsDragging = false;
        var hit = pointer.PressHit = pointer.Hit.Object;
        if (button == 0) SelectPressed(hit);
        pointer.ClickTarget = hit?.FindHandler<IPointerClick>();
        pointer.Pressed = hit?.TellUp<IPointerDown>(handler => handler.OnPointerDown(pointer)) ?? pointer.ClickTarget;
        pointer.Dragged = hit?.FindHandler<IDrag>();
    }

    public void Release(PointerData pointer)
    {
        if (!pointer.IsDown) return;
        pointer.IsDown = false;
        var pressed = pointer.Pressed;
        var clicked = pointer.ClickTarget;
        var dragged = pointer.Dragged;
        pointer.Pressed = null;
        pointer.ClickTarget = null;
        pointer.Dragged = null;
        pointer.PressHit = null;
        pressed.IfExists()?.Tell<IPointerUp>(handler => handler.OnPointerUp(pointer));
        if (!pointer.IsGivenUp && clicked.Exists() && pointer.Hit.Object?.FindHandler<IPointerClick>() == clicked)
            clicked.Tell<IPointerClick>(handler => handler.OnPointerClick(pointer));
        if (pointer.IsDragging) dragged.IfExists()?.Tell<IEndDrag>(handler => handler.OnEndDrag(pointer));
        pointer.IsDragging = false;
        if (pointer.Id >= 0) Leave(pointer);
    }

    public void Scroll(PointerData pointer, Vector2 delta)
    {
        pointer.ScrollDelta = delta;
        pointer.Hit.Object.IfExists()?.TellUp<IScroll>(handler => handler.OnScroll(pointer));
    }

    void Drag(PointerData pointer)
    {
        var dragged = pointer.Dragged!;
        if (!pointer.IsDragging)
        {
            if ((pointer.Position - pointer.PressPosition).Length() < DragThreshold) return;
            pointer.IsDragging = true;
            dragged.Tell<IBeginDrag>(handler => handler.OnBeginDrag(pointer));
        }
        // A list behind its buttons takes the press away from them: up, but no click.
        if (pointer.Pressed != dragged && pointer.Pressed != null)
        {
            pointer.Pressed.IfExists()?.Tell<IPointerUp>(handler => handler.OnPointerUp(pointer));
            pointer.Pressed = null;
            pointer.ClickTarget = null;
        }
        dragged.Tell<IDrag>(handler => handler.OnDrag(pointer));
    }

    void SelectPressed(SceneObject? hit)
    {
        var control = hit?.FindHandler<ISelected>();
        var left = control == null ? Selected ?? Left : null;
        Selected = control;
        Left = left;
    }

    void Hover(PointerData pointer)
    {
        Raycaster.Raycast(pointer.Position, hits);
        pointer.Hit = hits.Count > 0 ? hits[0] : default;
        Enter(pointer, pointer.Hit.Object);
    }

    /// <summary>A press that the player cannot end any more is over, without a click.</summary>
    void LetGo(PointerData pointer)
    {
        GiveUp(pointer);
        Leave(pointer);
    }

    void GiveUp(PointerData pointer)
    {
        pointer.IsGivenUp = true;
        Release(pointer);
        pointer.IsGivenUp = false;
    }

    void Leave(PointerData pointer)
    {
        pointer.Hit = default;
        Enter(pointer, null);
    }

    static void Enter(PointerData pointer, SceneObject? hit)
    {
        var hovered = pointer.Hovered;
        var isSame = hovered.Count == 0 ? hit == null : hovered[0] == hit && hovered[0].Exists();
        if (!isSame) ChangeHovered(pointer, hit);
    }

    static void ChangeHovered(PointerData pointer, SceneObject? hit)
    {
        var hovered = pointer.Hovered;
        for (var i = 0; i < hovered.Count; i++)
        {
            if (hovered[i].Exists() && hit.IsAtOrBelow(hovered[i])) continue;
            var left = hovered[i];
            hovered.RemoveAt(i--);
            left.IfExists()?.Tell<IPointerExit>(handler => handler.OnPointerExit(pointer));
        }
        var place = 0;
        for (var at = hit; at != null; at = at.Parent)
        {
            if (hovered.Contains(at)) break;
            hovered.Insert(place++, at);
            at.Tell<IPointerEnter>(handler => handler.OnPointerEnter(pointer));
        }
    }
}
