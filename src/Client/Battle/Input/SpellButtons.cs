using static Ostrevan.Client.VyrnMenu;

namespace Ostrevan.Client;

/// <summary>The buttons of a gamepad that choose, explain and cast spells.</summary>
sealed class SpellButtons(BattleGameController battle)
{
    public ControllerSpellPointer Pointer { get; } = new();
    public SpellSelector Selector => field ??= CreateSelector();

    bool CanUse =>
        battle is { InputBlocked: false, Busy: false, UI.Busy: false, IsMoveTimerRunning: false, CurrentState: BaseGameState.PlayerInput };

    SpellSelector CreateSelector()
    {
        Pointer.Build().Awaken().Transform.SetParent(battle.UI.SpellsArea.Transform, keepWorldPlacement: false);
        return new SpellSelector(FindSpells, Pointer);
    }

    IEnumerable<SpellSelector.Choice> FindSpells() => (battle.PlayerCharacter.CharacterProgress!.Spells ?? []).Select(
        (spell, i) => new SpellSelector.Choice(battle.UI.SpellUIs[i].Button, spell.SpellData!.ManaSource));

    public bool OnControllerEvent(string message, object? data) => message switch
    {
        ControllerEvent_BumperLeft => Select(-1),
        ControllerEvent_BumperRight => Select(1),
        ControllerEvent_ButtonDown => Use(data),
        _ => false,
    };

    /// <summary>Answers for the battle while a lesson about a spell lies over it.</summary>
    public bool OnSpellCastControllerDelegate(string message, object? data, out bool closeTutorial)
    {
        var isHandled = OnControllerEvent(message, data);
        var isCast = isHandled && data is InputActionEvent { Action: InputAction.WestButton };
        closeTutorial = message is ControllerEvent_Back or ControllerEvent_Select or ControllerEvent_Okay || isCast;
        return isHandled || closeTutorial;
    }

    bool Select(int direction)
    {
        if (!battle.InputBlocked) Selector.IncrementSpellIndex(direction, shouldShowHelp: CanUse);
        return !battle.InputBlocked;
    }

    bool Use(object? data)
    {
        if (!CanUse || data is not InputActionEvent { Action: var action }) return false;
        if (action == InputAction.NorthButton) Selector.ToggleHelpDisplayInformation();
        return action == InputAction.NorthButton || action == InputAction.WestButton && Selector.ApplyCurrentSpellSelectorIndex();
    }
}
