namespace Ostrevan.Client;

// The buttons of a gamepad that choose, explain and cast spells.
public sealed partial class BattleGameController
{
    public ControllerSpellPointer ControllerSpellPointer { get; } = new();
    public SpellSelector SpellSelector => field ??= CreateSpellSelector();

    bool CanUseSpells => !InputBlocked && !Busy && !UI.Busy && !IsMoveTimerRunning && CurrentState == BaseGameState.PlayerInput;

    SpellSelector CreateSpellSelector()
    {
        ControllerSpellPointer.Build().Awaken().Transform.SetParent(UI.Transform, keepWorldPlacement: false);
        return new SpellSelector(FindSpells, ControllerSpellPointer);
    }

    IEnumerable<SpellSelector.Choice> FindSpells() => (PlayerCharacter.CharacterProgress!.Spells ?? []).Select(
        (spell, i) => new SpellSelector.Choice(UI.SpellUIs[i].Button, spell.SpellData!.ManaSource));

    bool SelectSpell(int direction)
    {
        if (!InputBlocked) SpellSelector.IncrementSpellIndex(direction, shouldShowHelp: CanUseSpells);
        return !InputBlocked;
    }

    /// <summary>Answers for the battle while a lesson about a spell lies over it.</summary>
    internal bool OnSpellCastControllerDelegate(string message, object? data, out bool closeTutorial)
    {
        closeTutorial = message is ControllerEvent_Back or ControllerEvent_Select or ControllerEvent_Okay;
        switch (message)
        {
            case ControllerEvent_BumperLeft or ControllerEvent_BumperRight:
                return SelectSpell(message == ControllerEvent_BumperLeft ? -1 : 1);
            case ControllerEvent_ButtonDown when UseSpellButton(data):
                closeTutorial = data is InputActionEvent { Action: InputAction.WestButton };
                return true;
            default:
                return closeTutorial;
        }
    }

    bool UseSpellButton(object? data)
    {
        if (!CanUseSpells || data is not InputActionEvent { Action: var action }) return false;
        if (action == InputAction.NorthButton) SpellSelector.ToggleHelpDisplayInformation();
        return action == InputAction.NorthButton || action == InputAction.WestButton && SpellSelector.ApplyCurrentSpellSelectorIndex();
    }
}
