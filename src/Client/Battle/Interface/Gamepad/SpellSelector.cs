namespace Ostrevan.Client;

/// <summary>Selects among the hero's spells with the shoulder buttons of a gamepad, from left to right and round.</summary>
public sealed class SpellSelector(Func<IEnumerable<SpellSelector.Choice>> findSpells, ControllerSpellPointer pointer)
{
    const float SecondsToMove = 0.25f, SecondsToFade = 0.15f, Faded = 0.25f, LeastPointerMove = 0.25f;

    Choice[]? sorted;

    /// <summary>Hides the help again, as soon as the player does something else.</summary>
    Action<InputActionEvent>? onControllerAnyMovementMade;

    /// <summary>A spell's button, and what fills it.</summary>
    public readonly record struct Choice(VyrnButton Button, ManaSourceType Source);

    /// <summary>Begins at the spell of combos, if there is one.</summary>
    public void InitSortedSpellUIs()
    {
        if (sorted != null) return;
        sorted = [.. findSpells().OrderBy(static choice => choice.Button.Transform.Position.X)];
        if (sorted.Length > 0) PointAt(Math.Max(0, Array.FindIndex(sorted, static choice => choice.Source == ManaSourceType.Combo)));
    }

    public void IncrementSpellIndex(int dir, bool shouldShowHelp)
    {
        InitSortedSpellUIs();
        if (sorted!.Length > 0) SetSpellSelectorIndex((pointer.CurrentIndex + dir + sorted.Length) % sorted.Length, shouldShowHelp);
    }

    public void Select(VyrnButton spell)
    {
        InitSortedSpellUIs();
        SetSpellSelectorIndex(Array.FindIndex(sorted!, choice => choice.Button == spell), shouldShowHelp: false);
    }

    public void SetSpellSelectorIndex(int index, bool shouldShowHelp)
    {
        InitSortedSpellUIs();
        if (sorted!.Length == 0) return;
        PointAt(Math.Clamp(index, 0, sorted.Length - 1));
        HideHelp();
        if (shouldShowHelp) ShowHelp();
    }

    public void ToggleHelpDisplayInformation()
    {
        InitSortedSpellUIs();
        // What has only made way for another step comes back.
        if (onControllerAnyMovementMade != null || !pointer.ShowHelpPopup) pointer.ToggleShowHelpPopup();
        if (onControllerAnyMovementMade == null) ShowHelp();
        else HideHelp();
    }

    /// <returns>Whether a spell's button was pressed.</returns>
    public bool ApplyCurrentSpellSelectorIndex()
    {
        InitSortedSpellUIs();
        if (sorted!.ElementAtOrDefault(
            pointer.CurrentIndex).Button is not { IsActiveAndEnabled: true, IsInteractable: true, Clicked: { } click }) return false;
        click();
        return true;
    }

    public void EnableSpellSelector(bool enable)
    {
        InitSortedSpellUIs();
        pointer.SetAlpha(enable ? 1 : Faded, SecondsToFade);
    }

    void PointAt(int index)
    {
        pointer.AnimateToSpell(index, sorted![index].Button.Rectangle!, SecondsToMove);
        pointer.SetColor(sorted[index].Source);
    }

    /// <summary>As a pointer on the spell would.</summary>
    void ShowHelp()
    {
        if (!pointer.ShowHelpPopup || ControllerManager.Inst is not { } manager) return;
        if (sorted!.ElementAtOrDefault(pointer.CurrentIndex).Button is not { } button) return;
        manager.OnInputActionEvent += onControllerAnyMovementMade = happened =>
        {
            if (IsSomethingElse(happened)) HideHelp();
        };
        button.OnEnter?.Invoke();
    }

    void HideHelp()
    {
        if (onControllerAnyMovementMade == null || ControllerManager.Inst is not { } manager) return;
        manager.OnInputActionEvent -= onControllerAnyMovementMade;
        onControllerAnyMovementMade = null;
        foreach (var (button, _) in sorted!)
            if (button.Exists() && manager.LastSelectedSelectable != button) button.OnExit?.Invoke();
    }

    static bool IsSomethingElse(InputActionEvent happened) => happened.Kind switch
    {
        // The right stick drags a gem, which must not lie below words.
        InputEventKind.Axis =>
            happened.Action is InputAction.MouseX or InputAction.MouseY or InputAction.RightStickX or InputAction.RightStickY
                && MathF.Abs(happened.Value) > LeastPointerMove,
        InputEventKind.ButtonDown =>
            happened.Action is >= InputAction.DPadLeft and <= InputAction.DPadDown or InputAction.WestButton or InputAction.NorthButton,
        _ => false,
    };
}
