using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A gamepad on the board: its right stick drags the gem under the pointer, and the direction buttons lead from gem to
/// gem.</summary>
sealed class GemStick(StateMachineMenu game, PuzzleBoardDisplay board, InputHandler3DUI input, GemDrag drag) : VyrnBehaviour
{
    const float MaxRightStickDistance = 115, LeastPush = 0.05f, PushToArm = 0.8f, PushToHold = 0.75f, LongestPointerMove = 75;
    const float SecondsBetweenDrags = 0.5f, PointerReach = 200, GemAngle = 15, GemWidth = 45, GemRangeBonus = 25;

    readonly PointerData stickPointer = new();
    TaskHandle playing;

    /// <summary>Where the stick took hold of its gem: the pointer, and the gem's middle.</summary>
    (Vector2 Pointer, Vector2 Gem) grip;

    /// <summary>The stick was pushed so far that easing it back lets go.</summary>
    bool isArmed, isDragging;
    float secondsToNextDrag;

    public required Func<bool> CanMove { get; init; }

    /// <summary>Of a turn against the clock.</summary>
    public required Func<bool> IsTimeRunning { get; init; }

    /// <summary>Puts the dragged gem back.</summary>
    public required Action GiveUp { get; init; }

    /// <summary>Nobody loses time beside the board. What lies over it has to be reached all the same.</summary>
    bool IsPointerKept => IsTimeRunning() && !game.IsCovered;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Engine.Application.FocusChanged += OnFocusChanged;
        if (ControllerManager.Inst is not { } manager) return;
        manager.OnAddExtraSelectablesForDPad += Get3DSelectables;
        manager.OnControlSchemeChangedEvent += OnControlSchemeChanged;
        OnControlSchemeChanged(manager.CurrentInputType);
    }

    protected override void OnDisabled()
    {
        playing.Kill();
        Engine.Application.FocusChanged -= OnFocusChanged;
        if (ControllerManager.Inst is { } manager)
        {
            manager.OnAddExtraSelectablesForDPad -= Get3DSelectables;
            manager.OnControlSchemeChangedEvent -= OnControlSchemeChanged;
            manager.ResetControllerSensitivityMultiplier();
        }
        base.OnDisabled();
    }

    void OnControlSchemeChanged(InputType type)
    {
        StopDragging();
        if (type == InputType.Controller) playing = Engine.Tasks.StartSingle(PlayAsync(), playing, under: Object);
    }

    void OnFocusChanged(bool hasFocus)
    {
        if (!hasFocus) StopDragging();
    }

    /// <summary>Whoever takes another device or goes to another window or menu lets go of the stick unseen.</summary>
    void StopDragging()
    {
        if (isDragging) GiveUp();
        isDragging = false;
    }

    IEnumerator<Wait> PlayAsync()
    {
        isArmed = false;
        isDragging = false;
        secondsToNextDrag = 0;
        while (ControllerManager.Inst is { CurrentInputType: InputType.Controller } manager)
        {
            var player = manager.CurrentPlayer;
            manager.SetControllerSensitivityMultiplier(
                (player.GetAxis(InputAction.RightTrigger) - player.GetAxis(InputAction.LeftTrigger) + 1) / 2);
            // A message comes, for one.
            if (!Engine.Events.AcceptsMouse) StopDragging();
            else if (game.CurrentStateIndex == (int)BaseGameState.PlayerInput && !game.InputBlocked)
            {
                KeepPointerOnBoard(manager);
                if (CanMove()) UseRightStick(manager);
            }
            yield return Wait.NextFrame;
        }
        ControllerManager.Inst?.ResetControllerSensitivityMultiplier();
    }

    // The right stick.

    void UseRightStick(ControllerManager manager)
    {
        if ((drag.Gem.IfExists() ?? input.CachedHoveredObject as PuzzleGem) is not { IsMoving: false } gem) return;
        var player = manager.CurrentPlayer;
        var stick = Stretch(new Vector2(player.GetAxis(InputAction.RightStickX), player.GetAxis(InputAction.RightStickY)));
        var isHeldByPointer = player.GetButton(InputAction.MouseLeftButton);
        if (stick.Length() > LeastPush && !isHeldByPointer) Drag(manager, gem, stick);
        else LetGo(gem, isHeldByPointer);
    }

    void Drag(ControllerManager manager, PuzzleGem gem, Vector2 stick)
    {
        isDragging = true;
        if (secondsToNextDrag > 0)
        {
            secondsToNextDrag -= Engine.Clock.Delta;
            return;
        }
        var pointer = manager.PlayerMouse.ScreenPosition;
        var push = stick.Length();
        if (!drag.Gem.Exists()) grip = (pointer, input.GetScreenPosition(gem.Transform));
        else if (Vector2.Distance(pointer, grip.Pointer) > LongestPointerMove) (isArmed, push) = (true, 0);
        var way = stick * MaxRightStickDistance * MathF.Max(manager.CurrentResolutionModifierPercent, 1);
        stickPointer.Position = grip.Gem + way;
        if (push < PushToHold && isArmed)
        {
            secondsToNextDrag = SecondsBetweenDrags;
            gem.OnGemDropped?.Invoke(gem, way);
            return;
        }
        isArmed |= push > PushToArm;
        gem.OnGemMoved?.Invoke(gem, way, stickPointer);
    }

    void LetGo(PuzzleGem gem, bool isHeldByPointer)
    {
        if (!isHeldByPointer && !isArmed) secondsToNextDrag = 0;
        if (isDragging && drag.Gem.Exists()) gem.OnGemDropped?.Invoke(gem, Vector2.Zero);
        isArmed = false;
        isDragging = false;
    }

    /// <summary>Aslant, sticks do not reach as far as gems lie.</summary>
    static Vector2 Stretch(Vector2 stick)
    {
        var diagonal = 1 / MathF.Sqrt(2);
        return stick * (1 + (MathF.Abs(stick.X) + MathF.Abs(stick.Y)) * diagonal - diagonal);
    }

    // The pointer.

    /// <summary>While it holds a gem, and while the time of a turn runs out.</summary>
    void KeepPointerOnBoard(ControllerManager manager)
    {
        var isHolding = drag.Gem.Exists() && manager.CurrentPlayer.GetButton(InputAction.MouseLeftButton);
        if (!isHolding && !IsPointerKept) return;
        var place = manager.PlayerMouse.ScreenPosition;
        var low = input.GetRectScreenSpaceMin();
        var high = input.GetRectScreenSpaceMax();
        var goal = place;
        if (isHolding && drag.HomeOnScreen is var home && Vector2.Distance(place, home) > PointerReach)
            goal = home + Vector2.Normalize(place - home) * PointerReach;
        goal = Vector2.Clamp(goal, new Vector2(low.X, low.Y), new Vector2(high.X, high.Y));
        if (goal != place) manager.PlayerMouse.ScreenPosition = goal;
    }

    /// <summary>Adds the gems to where the direction buttons may lead; while time runs they lead nowhere else.</summary>
    void Get3DSelectables(
        SortedList<float, SelectableHolder> possibleSelectables, Vector2 screenPosition, Vector2 direction, float maxRange)
    {
        if (board.PuzzleBoardGems is not { } gems) return;
        input.TryInitRenderTextureSelectable();
        var selectable = input.RenderTextureSelectable;
        var isPointerKept = IsPointerKept;
        for (var i = possibleSelectables.Count - 1; i >= 0; i--)
            if (isPointerKept || possibleSelectables.Values[i].Selectable == selectable) possibleSelectables.RemoveAt(i);
        foreach (var gem in gems)
        {
            if (!gem.Exists() || gem == input.CachedHoveredObject) continue;
            var place = input.GetScreenPosition(gem.Transform);
            if (ControllerManager.CalculateDistanceFromPosition(
                out var score, screenPosition, place, direction, maxAngleDiff: GemAngle, xPreferredPixels: GemWidth,
                yPreferredPixes: GemWidth)
                && score <= (maxRange + GemRangeBonus) * (maxRange + GemRangeBonus))
                ControllerManager.AddPossibleSelectable(possibleSelectables, score, new SelectableHolder
                {
                    Selectable = selectable, Transform = gem.Transform, ScreenPosition = place, InputReceiver = gem,
                });
        }
    }
}
