using System.Globalization;
using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Says what the things of a battle are and do: at once to who points at them, after a moment to who holds them down.</summary>
public sealed partial class BattleHelp : VyrnBehaviour
{
    const float FadeSeconds = 0.15f;

    TaskHandle holding, pointing;

    /// <summary>Where the pointer was in the frame before.</summary>
    Vector2 pointer;

    /// <summary>The press has lasted as long as those who read press.</summary>
    bool isHeldToRead;

    /// <summary>What the pointer rests on or holds.</summary>
    VyrnButton? explained;

    /// <summary>It was gone to by keys, and no pointer will leave it.</summary>
    bool isForKeys;

    /// <summary>What is told of it by now.</summary>
    HelpTooltip[] shown = [];

    /// <summary>While the clock of the board runs, nothing may lie over it.</summary>
    public required Func<bool> IsMoveTimerRunning { get; init; }

    /// <summary>What all gems do where nobody fights; empty in a battle, for which each has its own text.</summary>
    public string GemText { get; init; } = "";

    public float HoldDurationBeforeHelpDisplays { get; set; } = 0.35f;

    /// <summary>How many stacks of an effect the player has, or with true the enemy.</summary>
    public Func<string, bool, int>? OnRequestStatusEffectStackCount { get; set; }

    public bool IsPlayerHelpShowing => PlayerHelpDisplay.Object.ActiveSelf;

    /// <summary>The end of this press is none of a click.</summary>
    public bool IsPlayerHelpTooltipDisplayedFromHolding => holding.IsRunning && isHeldToRead && IsPlayerHelpShowing;

    // What is explained.

    /// <param name="spell">None for an empty slot.</param>
    public void Explain(PuzzleSpellUI slot, SpellDataProgress? spell, PuzzleCharacter hero, IGameController gameController) =>
        Explain(slot.Button, SetPlayerHelpDataActive, () =>
        {
            Place(spellColumn, slot.Rectangle!, isAbove: true);
            return spell == null
                ? [FillLockedSlot(slot.UnlockLevel)] : [FillSpell(slot.SpellIndex, spell, hero), .. FillWords(spell, gameController)];
        }, () => slot.Legal);

    public void Explain(VyrnButton button, SpellDataProgress spell, PuzzleCharacter enemy) => Explain(button, SetEnemyHelpDataActive, () =>
    {
        Place(column, button.Rectangle!, isAbove: false);
        FillSpell(EnemyHelpDisplay, spell, enemy);
        return [EnemyHelpDisplay, .. FillWords(EnemySubHelpDisplay, spell.SpellData!)];
    });

    public void Explain(VyrnButton button, BattleStatusEffect effect, int elementIndex, bool canCleanse, bool isOfEnemy) =>
        Explain(button, isOfEnemy ? SetEnemyHelpDataActive : SetPlayerHelpDataActive, () =>
        {
            Place(column, button.Rectangle!, isAbove: false);
            var stackCount = OnRequestStatusEffectStackCount?.Invoke(effect.Id, isOfEnemy) ?? 1;
            EnemyHelpDisplay.SetData(effect, stackCount, elementIndex, BattleData.BattleMod.TargetType.None, canCleanse);
            return [EnemyHelpDisplay];
        });

    /// <summary>What the enemy can do by itself.</summary>
    public void ExplainPassive(VyrnButton button, PuzzleCharacter enemy) => Explain(button, SetEnemyHelpDataActive, () =>
    {
        Place(column, button.Rectangle!, isAbove: false);
        EnemyHelpDisplay.SetAbilityData(DataManager<CharacterData>.Get(enemy.CharacterProgress!.Id)!, enemy.DescribeAbility());
        return [EnemyHelpDisplay];
    }, isPatient: false);

    /// <param name="fill">Writes the panels, and says which are to be seen.</param>
    /// <param name="isUsable">Whether a click does something now; without it, whether one ever does.</param>
    /// <param name="isPatient">Whether a press may mean something else, as long as it is short.</param>
    void Explain(VyrnButton button, Action<bool> setActive, Func<HelpTooltip[]> fill, Func<bool>? isUsable = null, bool isPatient = true)
    {
        // The next enemy's spell takes the place of the one that is being read.
        if (button == explained) StopExplaining();
        button.OnEnter = WhileHere(() =>
        {
            (explained, shown, isForKeys) = (button, [], Engine.Navigator.IsInUse);
            // The buttons of a gamepad choose a spell while its pointer rests elsewhere.
            if (IsPointing || !button.IsHovered) ShowAlone(fill());
            else pointing = Engine.Tasks.StartSingle(ShowWhenPointedAtAsync(fill), pointing, SingleRule.Replace, under: Object);
        });
        button.OnExit = WhileHere(() =>
        {
            pointing.Kill();
            if (holding.IsRunning) return;
            explained = null;
            setActive(false);
        });
        button.OnDown = WhileHere(() =>
        {
            // Written anew, what is being read would lose its pictures for a moment.
            var panels = explained == button && shown is [{ Object.ActiveSelf: true }, ..] ? shown : fill();
            (explained, isForKeys) = (button, false);
            SetHelpActive(SmallTopHelpDisplay, false);
            holding = Engine.Tasks.StartSingle(
                ShowWhenHeldAsync(panels, isPatient ? HoldDurationBeforeHelpDisplays : 0), holding, under: Object);
        });
        button.OnUp = WhileHere(() =>
        {
            var isUsed = isUsable?.Invoke() ?? button.Clicked != null;
            MecUtility.DoActionAfterCertainAmountOfFrames(this, 1, () =>
            {
                holding.Kill();
                // Where a click does nothing else, the mouse still points at what it asks about. A finger has left it.
                if (!isUsed && button.IsHovered) return;
                if (button == explained) explained = null;
                setActive(false);
                // On its way from there the pointer may have crossed something else.
                if (explained is { IsHovered: false }) StopExplaining();
            });
        });
    }

    /// <summary>A lesson may still hold up a button of a battle that has gone.</summary>
    Action WhileHere(Action action) => () =>
    {
        if (this.Exists()) action();
    };

    /// <summary>False when something has come to where the pointer rests, as the first spells do after a talk.</summary>
    bool IsPointing => Engine.Navigator.IsInUse || Engine.Events.Mouse.Position != pointer;

    protected override void OnUpdate()
    {
        pointer = Engine.Events.Mouse.Position;
        // A button that goes hears neither that the pointer leaves it nor that it is let go.
        if (explained != null && (!explained.IsActiveAndEnabled || isForKeys && !Engine.Navigator.IsInUse)) StopExplaining();
    }

    void StopExplaining()
    {
        explained = null;
        pointing.Kill();
        holding.Kill();
        SetPlayerHelpDataActive(false);
        SetEnemyHelpDataActive(false);
    }

    IEnumerator<Wait> ShowWhenPointedAtAsync(Func<HelpTooltip[]> fill)
    {
        var place = pointer;
        yield return Wait.While(() => Engine.Events.Mouse.Position == place, mayLast: true);
        ShowAlone(fill());
    }

    void ShowAlone(HelpTooltip[] panels)
    {
        foreach (var panel in PlayerPanels) SetHelpActive(panel, false, 0);
        Show(shown = panels);
    }

    /// <summary>Goes on until the release; meanwhile the pointer may slip off.</summary>
    IEnumerator<Wait> ShowWhenHeldAsync(HelpTooltip[] panels, float delay)
    {
        isHeldToRead = false;
        for (; delay > 0; delay -= Engine.Clock.Delta) yield return Wait.NextFrame;
        isHeldToRead = true;
        Show(panels);
        while (true) yield return Wait.NextFrame;
    }

    // What is told without a press.

    /// <param name="canBeActivated">By another press.</param>
    public void ShowPlayerHelp(PuzzleGemData gem, bool canBeActivated)
    {
        var panel = FillGem(gem, canBeActivated);
        if (panel != SmallTopHelpDisplay) SetHelpActive(SmallTopHelpDisplay, false);
        SetHelpActive(panel, true);
    }

    /// <summary>The spell that is being aimed.</summary>
    public void ShowPlayerSpellTargetHelp(SpellDataProgress spell, PuzzleCharacter hero)
    {
        FillSpell(PlayerTargetingHelpDisplay, spell, hero);
        SetPlayerTargetHelpActive(true);
    }

    public void SetPlayerTargetHelpActive(bool active) => SetHelpActive(PlayerTargetingHelpDisplay, active);

    public void SetPlayerHelpDataActive(bool active)
    {
        foreach (var panel in PlayerPanels) SetHelpActive(panel, active);
    }

    public void SetEnemyHelpDataActive(bool active)
    {
        SetHelpActive(EnemyHelpDisplay, active);
        SetHelpActive(EnemySubHelpDisplay, active);
    }

    void Show(IEnumerable<HelpTooltip> panels)
    {
        foreach (var panel in panels) SetHelpActive(panel, true);
    }

    void SetHelpActive(HelpTooltip panel, bool active, float duration = FadeSeconds) =>
        panel.BeginFade(active && !TutorialMenu.TutorialActive && !IsMoveTimerRunning(), duration);

    // What the panels say.

    HelpTooltip FillLockedSlot(int unlockLevel)
    {
        var message = unlockLevel < 1 ? "[EMPTY]" : "[UNLOCKS_AT_LEVEL_N]".Localize(unlockLevel.Localize());
        PlayerLockedHelpDisplay.Init(new HelpTooltip.InitData("", message, "") { RarityIndex = 0, SetTextPosition = true });
        return PlayerLockedHelpDisplay;
    }

    HelpTooltip FillSpell(int spellIndex, SpellDataProgress spell, PuzzleCharacter hero)
    {
        var progress = hero.CharacterProgress!;
        FillSpell(
            PlayerHelpDisplay, spell, hero, (int)DataManager<CharacterData>.Get(progress.Id)!.Profession,
            progress.SpellSlots.SafeGet(spellIndex));
        return PlayerHelpDisplay;
    }

    static void FillSpell(
        GameHelpTooltip panel, SpellDataProgress spell, PuzzleCharacter owner, int ownerProfession = -1, int equipSlotIndex = -1) =>
        panel.SetData(
            spell, owner.Stats, ownerProfession, equipSlotIndex,
            isShared: owner.GetNumSpellsOfColor((int)spell.SpellData!.ManaSource) > 1,
            description: LocalizationUtility.SpellDescriptionInBattle(spell, owner));

    /// <summary>Some spells speak of things that want explaining too; a gem explains itself.</summary>
    HelpTooltip[] FillWords(SpellDataProgress spell, IGameController gameController)
    {
        if (GemTypeIn(spell.SpellData!.HelpTextCode) is not { } gemType) return FillWords(PlayerSubHelpDisplay, spell.SpellData);
        var gem = gameController.MakeDummyGemData(gemType);
        FillGem(PlayerSubHelpDisplay, gem, gameController.CanGemActivate(gem), isPicked: false);
        return [PlayerSubHelpDisplay];
    }

    static HelpTooltip[] FillWords(GameHelpTooltip panel, SpellData spell)
    {
        if (string.IsNullOrEmpty(spell.HelpTextCode)) return [];
        panel.SetSpellHelpData(spell);
        return [panel];
    }

    /// <summary>The 7 of "[GEM_007_DESC]".</summary>
    static int? GemTypeIn(string? helpTextCode) =>
        helpTextCode?.Split('_') is ["[GEM", var type, "DESC]"]
            && int.TryParse(type, NumberStyles.None, CultureInfo.InvariantCulture, out var gemType)
            ? gemType : null;

    HelpTooltip FillGem(PuzzleGemData gem, bool canBeActivated)
    {
        PlaceInCorner();
        var panel = gem.Type < (int)GemColor.BaseGemTypeCount ? EnemyHelpDisplay : SmallTopHelpDisplay;
        FillGem(panel, gem, canBeActivated, isPicked: true);
        return panel;
    }

    void FillGem(GameHelpTooltip panel, PuzzleGemData gem, bool canBeActivated, bool isPicked)
    {
        panel.SetData((int)gem.Color, gem.Type, gem.GemLevel, canBeActivated, showActivateHelp: isPicked);
        if (GemText == "") return;
        panel.Description!.SetLocalizedText(GemText);
        panel.SpellManaSourceIcon.ClearImage();
    }
}
