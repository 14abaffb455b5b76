namespace Ostrevan.Client;

// What only developers have in a battle.
public sealed partial class BattleGameController
{
    BattleGameCheatMenu? cheatMenu;

    /// <summary>How much longer the way into a battle lasts.</summary>
    public static int ExtraLoadSeconds { get; set; }

    public override BattleGameCheatMenu? CheatMenu => cheatMenu;

    void AddCheats()
    {
        if (NetMember is not { IsDeveloper: true }) return;
        cheatMenu = new BattleGameCheatMenu(this);
        UI.PlayerStatusEffects.OnSelected = UI.EnemyStatusEffects.OnSelected = cheatMenu.OnClickStatusEffect;
        var cheats = new SceneObject("Cheats", new RectTransform().Stretch())
        {
            cheatMenu, new FighterTouch(this, cheatMenu.OnCharacterSelected),
        };
        Object.Add(cheats);
        // Below everything that can be pressed.
        cheats.Transform.SetAsFirst();
    }

    internal void ChangeEnvironment(int environmentId)
    {
        // The stage would go with the place that it stands in.
        Stage.Transform.SetParent(Transform);
        Stage.Transform.SetParent(null);
        MenuEnvironmentController.LoadScene(environmentId);
    }

    internal void ListenToEnemySpells()
    {
        if (cheatMenu == null) return;
        foreach (var slot in UI.EnemyHealthDisplay.SpellUIs)
            slot.Button.Clicked = () => cheatMenu.OnSpellSelected(EnemyCharacter, slot.SpellIndex);
    }
}
