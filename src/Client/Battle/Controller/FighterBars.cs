namespace Ostrevan.Client;

/// <summary>Shows what both sides have left: life, armour and resistance, and the mana of their spells.</summary>
sealed class FighterBars(PuzzleBattleUI ui, BattleInstance instance, BattleGame game)
{
    public const float Seconds = 0.4f;

    /// <summary>Lets everything that shows a character's life, armour and resistance run to what it has now.</summary>
    public void BeginShowHealth(PuzzleCharacter? character, float seconds = Seconds)
    {
        if (character == null) return;
        BeginSetHealthBar(character, seconds);
        UpdatePortrait(character);
    }

    /// <summary>Partners have none.</summary>
    public void BeginSetHealthBar(PuzzleCharacter character, float seconds)
    {
        TellAudio();
        if (character == game.PlayerCharacter) ui.PlayerHealthDisplay.BeginSet(character, seconds);
        else if (character == game.EnemyCharacter) ui.EnemyHealthDisplay.BeginSet(character, seconds);
    }

    public void TellAudio() => AudioManager.Battle = new(
        instance.GetNumEnemies(), instance.GetNumEnemiesRemaining(), game.PlayerCharacter.LifePoints.Value,
        game.EnemyCharacter.LifePoints.Value);

    public void UpdatePortrait(PuzzleCharacter? character)
    {
        if (character != null) ui.UpdateCharacterPortraitHealth(character, effects: true);
    }

    public void UpdatePortrait(int characterId) => UpdatePortrait(instance.GetCharacter(characterId));

    /// <param name="ofPlayer">Or of the enemy.</param>
    public void ShowMana(bool ofPlayer)
    {
        var (slots, pools) = FindSpells(ofPlayer);
        for (var i = 0; i < Math.Min(slots.Length, pools.Length); i++) slots[i]?.BeginSetManaPoolValue(pools[i]);
    }

    /// <summary>On top of what each spell shows, but never more than it has.</summary>
    public void AddMana(BattleActionGiveSpellsMana mana)
    {
        var (slots, pools) = FindSpells(ofPlayer: mana.TargetCharacterId == game.PlayerCharacter.CharacterId);
        foreach (var (spell, amount) in mana.SpellIndicies!.Zip(mana.ManaToGivePerSpell!))
            if (slots.SafeGet(spell) is { ManaProgressBar: { } bar } slot)
                slot.BeginSetManaPoolValue(MathF.Min(bar.TargetValue + amount, pools[spell].Current));
    }

    (PuzzleSpellUI[] Slots, ProgressMaxValue[] Pools) FindSpells(bool ofPlayer) => ofPlayer
        ? (ui.SpellUIs, game.PlayerCharacter.SpellManaPools)
        : (ui.EnemyHealthDisplay.SpellUIs, game.EnemyCharacter.SpellManaPools);
}
