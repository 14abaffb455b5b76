using System.Numerics;

namespace Ostrevan.Client;

// With a gamepad: the right stick drags the gem under the pointer, and the direction buttons lead from gem to gem.
public abstract partial class PuzzleGameController<TPuzzleGame, TPuzzleInstance>
{
    const float MaxRightStickDistance = 115, LeastPush = 0.05f, PushToArm = 0.8f, PushToHold = 0.75f, LongestPointerMove = 75;
    const float SecondsBetweenDrags = 0.5f, PointerReach = 200, GemAngle = 15, GemWidth = 45, GemRangeBonus = 25;

    readonly PointerData stickPointer = new();
    TaskHandle playingByGamepad;

    /// <summary>Where the stick took hold of its gem: the pointer, and the gem's middle.</summary>
    (Vector2 Pointer, Vector2 Gem) grip;

    /// <summary>The stick was pushed so far that easing it back lets go.</summary>
    bool isStickArmed, isStickDragging;
    float secondsToNextDrag;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (ControllerManager.Inst is not { } manager) return;
        manager.OnAddExtraSelectablesForDPad += Get3DSelectables;
        manager.OnControlSchemeChangedEvent += OnControlSchemeChanged;
        OnControlSchemeChanged(manager.CurrentInputType);
    }

    protected override void OnDisabled()
    {
        playingByGamepad.Kill();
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
        // Whoever takes another device lets go of the stick unseen.
        if (isStickDragging && DraggingGem.Exists()) OnGemDropped(DraggingGem, Vector2.Zero, returnGems: true);
        isStickDragging = false;
        if (type == InputType.Controller)
            playingByGamepad = Engine.Tasks.StartSingle(PlayByGamepadAsync(), playingByGamepad, under: Object);
    }

    IEnumerator<Wait> PlayByGamepadAsync()
    {
        isStickArmed = false;
        isStickDragging = false;
        secondsToNextDrag = 0;
        while (ControllerManager.Inst is { CurrentInputType: InputType.Controller } manager)
        {
            var player = manager.CurrentPlayer;
            manager.SetControllerSensitivityMultiplier(
                (player.GetAxis(InputAction.RightTrigger) - player.GetAxis(InputAction.LeftTrigger) + 1) / 2);
            if (CurrentState == BaseGameState.PlayerInput && !InputBlocked)
            {
                KeepPointerOnBoard(manager);
                if (CanPlayerMakeMove(ignoreAreGemsMoving: true)) UseRightStick(manager);
            }
            yield return Wait.NextFrame;
        }
        ControllerManager.Inst?.ResetControllerSensitivityMultiplier();
    }

    /// <summary>Nothing moves on the board, and it is lit.</summary>
    public bool CanPlayerMakeMove(bool ignoreAreGemsMoving) =>
        GamePuzzleBoard.HasBoardSettled(ignoreAreGemsMoving)
            && GamePuzzleBoard is { IsBoardAnimating: true, IsBoardAtFullOpacity: true } && AllowInput;

    // The right stick.

    void UseRightStick(ControllerManager manager)
    {
        if ((DraggingGem.IfExists() ?? InputHandler.CachedHoveredObject as PuzzleGem) is not { IsMoving: false } gem) return;
        var player = manager.CurrentPlayer;
        var stick = Stretch(new Vector2(player.GetAxis(InputAction.RightStickX), player.GetAxis(InputAction.RightStickY)));
        var isHeldByPointer = player.GetButton(InputAction.MouseLeftButton);
        if (stick.Length() > LeastPush && !isHeldByPointer) DragByStick(manager, gem, stick);
        else LetStickGo(gem, isHeldByPointer);
    }

    void DragByStick(ControllerManager manager, PuzzleGem gem, Vector2 stick)
    {
        isStickDragging = true;
        if (secondsToNextDrag > 0)
        {
            secondsToNextDrag -= Engine.Clock.Delta;
            return;
        }
        var (pointer, push) = (manager.PlayerMouse.ScreenPosition, stick.Length());
        if (!DraggingGem.Exists()) grip = (pointer, GetUI3DScreenSpacePoint(gem.Transform.Position));
        else if (Vector2.Distance(pointer, grip.Pointer) > LongestPointerMove) (isStickArmed, push) = (true, 0);
        var drag = stick * MaxRightStickDistance * MathF.Max(manager.CurrentResolutionModifierPercent, 1);
        stickPointer.Position = grip.Gem + drag;
        if (push < PushToHold && isStickArmed)
        {
            secondsToNextDrag = SecondsBetweenDrags;
            OnGemDropped(gem, drag);
            return;
        }
        isStickArmed |= push > PushToArm;
        OnGemDragged(gem, drag, stickPointer);
    }

    void LetStickGo(PuzzleGem gem, bool isHeldByPointer)
    {
        if (!isHeldByPointer && !isStickArmed) secondsToNextDrag = 0;
        if (isStickDragging && DraggingGem.Exists()) OnGemDropped(gem, Vector2.Zero);
        (isStickArmed, isStickDragging) = (false, false);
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
        var isHolding = DraggingGem.Exists() && manager.CurrentPlayer.GetButton(InputAction.MouseLeftButton);
        if (!isHolding && !IsMoveTimerRunning) return;
        var (place, low, high) = (manager.PlayerMouse.ScreenPosition, InputHandler.GetRectScreenSpaceMin(),
            InputHandler.GetRectScreenSpaceMax());
        var goal = place;
        if (isHolding && SeenAt(HomeOf(DraggingGem!)) is var gem && Vector2.Distance(place, gem) > PointerReach)
            goal = gem + Vector2.Normalize(place - gem) * PointerReach;
        goal = Vector2.Clamp(goal, new Vector2(low.X, low.Y), new Vector2(high.X, high.Y));
        if (goal != place) manager.PlayerMouse.ScreenPosition = goal;
    }

    /// <summary>Adds the gems to where the direction buttons may lead; while time runs they lead nowhere else.</summary>
    void Get3DSelectables(
        SortedList<float, SelectableHolder> possibleSelectables, Vector2 screenPosition, Vector2 direction, float maxRange)
    {
        if (GetBoardGems() is not { } gems) return;
        InputHandler.TryInitRenderTextureSelectable();
        var board = InputHandler.RenderTextureSelectable;
        for (var i = possibleSelectables.Count - 1; i >= 0; i--)
            if (IsMoveTimerRunning || possibleSelectables.Values[i].Selectable == board) possibleSelectables.RemoveAt(i);
        foreach (var gem in gems)
        {
            if (!gem.Exists() || gem == InputHandler.CachedHoveredObject) continue;
            var place = InputHandler.GetScreenPosition(gem.Transform);
            if (ControllerManager.CalculateDistanceFromPosition(
                out var score, screenPosition, place, direction, maxAngleDiff: GemAngle, xPreferredPixels: GemWidth,
                yPreferredPixes: GemWidth)
                && score <= (maxRange + GemRangeBonus) * (maxRange + GemRangeBonus))
                ControllerManager.AddPossibleSelectable(
                    possibleSelectables, score,
                    new SelectableHolder { Selectable = board, Transform = gem.Transform, ScreenPosition = place, InputReceiver = gem });
        }
    }

    // What the hands feel.

    protected internal void VibrateController(
        Vector3 velocity, float duration, float delay, Vector3? worldPosition, float vibrationMagnitudeDampener) =>
        VibrateController(ControllerManager.CalculateVibrationIntensityFromVelocity(velocity, vibrationMagnitudeDampener),
            duration, delay, worldPosition);

    protected void VibrateController(float intensity, float duration, float delay, Vector3? worldPosition) => VibrateController(
        intensity, worldPosition is { } place
            ? VibrationData.CalculatePositionalBalanceFromWorldPosition(WorldSpaceCamera, place) : default, duration, delay);

    /// <param name="duration">Seconds; 0 and less goes by the intensity.</param>
    protected void VibrateController(float intensity, Vector2 balance, float duration, float delay) =>
        ControllerManager.Inst?.VibrateController(
            intensity, duration > 0 ? duration : ControllerManager.EstimateVibrationDurationFromIntensity(intensity), delay, balance);
}
