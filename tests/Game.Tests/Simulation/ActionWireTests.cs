/*
 * Guards the binary form in which actions travel between client and server. A packed action begins
 * with a hash of its class name, followed by a hash of its member names in order, and then the
 * members themselves. Kinds lists the expected members of each kind, and one theory creates, packs
 * and reads back every entry. Renaming a class or member, or changing the order, alters a hash and
 * fails here before the two sides stop understanding each other. The other tests check exact
 * bytes, unknown kinds, what a copy retains and the line written to the log.
 */
namespace Ostrevan.Game.Tests.Simulation;

public class ActionWireTests
{
    /// <summary>Every kind that client and server exchange, with its members in the order of the wire.</summary>
    public static TheoryData<Type, string> Kinds => new()
    {
        { typeof(PuzzleInstanceAction_Reset), "Blob UniqueId" },
        { typeof(PuzzleInstanceAction_GameResult), "UniqueId Victory" },
        { typeof(PuzzleGameAction_SequencedExecute), "<seq> OriginPuzzleGameId OriginSequentialId <id>" },
        {
            typeof(PuzzleBoardActionSwapGems),
            "LockedGemIds <seq> ActionDateMs ActiveTurnCharacterId OriginPoint PuzzleGameId SwapPoint "
            + "UniqueId"
        },
        { typeof(PuzzleBoardActionSwapGemsUndo), "<seq> <id>" },
        { typeof(PuzzleBoardActionStartTurn), "<seq> <id>" },
        {
            typeof(PuzzleBoardActionEndTurn),
            "AutoBattleEnabled BattleSpeed CharacterId PlayerSkipped <seq> StatsData <id>"
        },
        { typeof(PuzzleBoardActionActivateGem), "GemId <seq> <id>" },
        {
            typeof(BattleInstanceAction_CreateBattleGame),
            "BattleModifierElement BattleModifiers HeroName InitialiseEnemyStartingValues MemberId "
            + "MemberName OwnerSocialData PlayerProgress PuzzleBoardInitData <id>"
        },
        { typeof(BattleInstanceAction_DestroyBattleGame), "BattleGameId UniqueId" },
        { typeof(BattleInstanceAction_CreateCharacter), "CharacterDataProgress IsPlayer OverrideName UniqueId" },
        {
            typeof(BattleInstanceAction_ReinitialiseInstanceCharacter),
            "Armor CharacterId Life OriginGameId Resistance UniqueId"
        },
        { typeof(BattleActionAddPlayerRevive), "AddedRevives <seq> <id>" },
        { typeof(BattleActionRevivePlayer), "ReviveMode <seq> <id>" },
        { typeof(BattleActionCastSpell), "CasterCharacterId <seq> SpellIndex TargetCharacterId TargetPoints <id>" },
        {
            typeof(PuzzleBoardCheatTransformGems),
            "ActiveCharacterId BigGemLevels GemIdsToTransform KeepExistingGemLevels <seq> TransformToType "
            + "<id>"
        },
        { typeof(PuzzleBoardCheatShuffleBoard), "<seq> <id>" },
        { typeof(PuzzleBoardCheatChangeBigGemLevel), "BigGemLevels GemIds OldGemLevels <seq> <id>" },
        {
            typeof(PuzzleBoardCheatDestroyGems),
            "DestroyedColumns DestroyedGemIds DestroyedRows ExplodingGemIds GemEffectMultiplier <seq> <id>"
        },
        { typeof(PuzzleBoardCheatAddExtraMoves), "CharacterId ExtraMovesCount <seq> <id>" },
        { typeof(BattleCheatHeal), "HealAmount <seq> SourceCharacterId TargetCharacterId TotalAmountHealed Type <id>" },
        { typeof(BattleCheatDealDamage), "AttackingCharacterId DamageData DamageSource <seq> TargetCharacterId <id>" },
        { typeof(BattleCheatKill), "AttackingCharacterId IsImmune <seq> TargetCharacterId <id>" },
        {
            typeof(BattleActionCauseStatusEffect),
            "CanCleanse Duration ElementIndex <seq> SourceCharacterId StackCount StatusEffectId "
            + "TargetCharacterId <id>"
        },
        {
            typeof(BattleCheatCauseStatusEffect),
            "CanCleanse Duration ElementIndex <seq> SourceCharacterId StackCount StatusEffectId "
            + "TargetCharacterId <id>"
        },
        { typeof(BattleCheatGiveSpellsMana), "ManaToGivePerSpell <seq> SpellIndicies TargetCharacterId <id>" },
        {
            typeof(BattleCheatRemoveStatusEffect),
            "CharacterId CheckDuration RemovalMethod <seq> StatusEffectId StatusEffectInstanceId <id>"
        },
        { typeof(BattleActionQueuePlayerEnemy), "CurrentChestStars EnemyCharacter <seq> <id>" },
        { typeof(BattleActionSetPlayerEnemy), "<seq> <id>" },
        { typeof(BattleActionSetPlayerEnemyComplete), "<seq> <id>" },
        { typeof(BattleActionDealDamage), "AttackingCharacterId DamageData DamageSource <seq> TargetCharacterId <id>" },
        {
            typeof(BattleActionHeal),
            "HealAmount <seq> SourceCharacterId TargetCharacterId TotalAmountHealed Type <id>"
        },
        { typeof(BattleActionSetCharacterLife), "CharacterId Life <seq> <id>" },
        { typeof(BattleActionKill), "AttackingCharacterId IsImmune <seq> TargetCharacterId <id>" },
        { typeof(BattleActionSetPlayerAltarChoice), "DungeonLevel FirstAltarOption SecondAltarOption <seq> <id>" },
        { typeof(BattleActionAltarPowerSelected), "DungeonLevel SelectedAltar <seq> <id>" },
        { typeof(BattleActionUseConsumablesLiveEvent), "ConsumablesUsed ExpectNewEnemy <seq> <id>" },
        { typeof(BattleActionShowConsumables), "<seq> <id>" },
        {
            typeof(MinigameInstanceAction_CreateMinigameGame),
            "HeroName MemberId MemberName OwnerSocialData PuzzleBoardInitData <id>"
        },
        { typeof(MinigameInstanceAction_DestroyMinigameGame), "MinigameGameId UniqueId" },
    };

    /// <summary>
    /// Covers each entry of Kinds in both directions. A new kind needs an entry with its members in
    /// the exact order of the wire, which is not simply alphabetical: in the swap, LockedGemIds and
    /// the sequence members come before ActionDateMs.
    /// </summary>
    [Theory, MemberData(nameof(Kinds))]
    public void ActionsTravelByTheNamesOfTheirClassAndMembers(Type kind, string members)
    {
        // The two short forms stand for member pairs that many kinds have in common. They fit only
        // where the pair is adjacent; in the swap SwapPoint comes between PuzzleGameId and
        // UniqueId, so both are written out.
        var names = members.Replace("<seq>", "SequencedOriginPuzzleGameId SequentialId")
            .Replace("<id>", "PuzzleGameId UniqueId");
        // The table of creators is keyed by the hash of the full class name, namespace included,
        // so a kind that is not registered fails at this lookup.
        var action = PuzzleInstanceAction.CreateCallbacks[Crypto.DumbHash(kind.FullName!)]();
        var blob = Blob.Of(action);

        blob.SetOffset(0);
        Assert.Equal(action.ActionType, blob.UnpackInt());
        // The member hash is taken over the names run together without separators, for example
        // "UniqueIdVictory" for the result of a game.
        Assert.Equal(Crypto.DumbHash(names.Replace(" ", "")), blob.UnpackInt());

        // UnpackObject reads the class hash itself in order to choose the kind, so the blob has to
        // be rewound after the two hashes were read by hand.
        blob.SetOffset(0);
        var copy = blob.UnpackObject<PuzzleInstanceAction>();
        Assert.IsType(kind, copy);
        // Packing the copy again must give identical bytes, which shows that no member is lost or
        // changed on the way, without comparing them one by one.
        Assert.True(Blob.Of(copy).DataEquals(blob));
    }

    /// <summary>The hashes and members as they stand in the bytes; before each member stands whether it is missing.
    /// </summary>
    [Fact]
    public void TheBytesOfASwapAndAHeal()
    {
        var swap = Blob.Of(new PuzzleBoardActionSwapGems());
        swap.SetOffset(0);
        // These numbers are written out on purpose. The theory above computes its expectations
        // with the same DumbHash as the code, so a change to that function would go unnoticed
        // there. The true that follows says that LockedGemIds, the first member, is missing.
        Assert.Equal((1554074871, 916056720, true), (swap.UnpackInt(), swap.UnpackInt(), swap.UnpackBool()));

        using var duel = new Duel();
        // The constructor takes target, amount and source, but the wire follows the member names.
        // Hence 30 comes first, then two zeros for the sequence, source 666, target 667, a total
        // of 0, 1 for Armor, and the game's id 357.
        var heal = new BattleActionHeal(667, 30, 666, BattleActionHeal.HealType.Armor, duel.Game);
        var expected = new Blob();
        expected.Pack(Crypto.DumbHash("Ostrevan.BattleActionHeal"));
        expected.Pack(
            Crypto.DumbHash(
                "HealAmountSequencedOriginPuzzleGameIdSequentialIdSourceCharacterIdTargetCharacterIdTotalAmountHealed"
                + "TypePuzzleGameIdUniqueId"));
        foreach (var value in new[] { 30, 0, 0, 666, 667, 0, 1, 357, heal.UniqueId })
        {
            // Each member is preceded by its own flag, and false means that a value follows.
            // Leaving the flag out would shift everything behind it.
            expected.Pack(false);
            expected.Pack(value);
        }
        Assert.True(expected.DataEquals(Blob.Of(heal)));
    }

    [Fact]
    public void OnlyKnownKindsAreRead()
    {
        // Together with the theory, which finds every listed kind among the creators, the equal
        // counts mean that neither side has a kind the other lacks. Registering a kind without
        // listing it fails here.
        Assert.Equal(Kinds.Count, PuzzleInstanceAction.CreateCallbacks.Count);

        // The kind belongs to the rules, which make it on either side.
        var blob = Blob.Of(new BattleActionAITurn());
        blob.SetOffset(0);
        // Packing succeeds for a kind without a creator; only reading looks it up. The message can
        // name nothing but the hash, since that is all the reader has of the class.
        var error = Assert.Throws<InvalidOperationException>(() => blob.UnpackObject<PuzzleInstanceAction>());
        Assert.Equal(
            $"Unknown PuzzleInstanceAction TypeHash: {Crypto.DumbHash("Ostrevan.BattleActionAITurn")} Is your client "
            + "out of date? (or maybe server, but probably client)",
            error.Message);
    }

    [Fact]
    public void ACopyKeepsTheIdentityButNotTheTime()
    {
        using var instance = new TestEncounter();
        var action = new PuzzleInstanceAction_GameResult(true, instance);
        var blob = Blob.Of(action);
        blob.SetOffset(0);

        var copy = Assert.IsType<PuzzleInstanceAction_GameResult>(blob.UnpackObject<PuzzleInstanceAction>());

        // ExecuteTimeMs is not among the packed members, so it is 0 in the copy, while the action
        // made with an instance already carries a time. UniqueId is packed and keeps the two
        // recognisable as the same action.
        Assert.Equal((action.UniqueId, 0, true), (copy.UniqueId, copy.ExecuteTimeMs, copy.Victory));
        Assert.NotEqual(0, action.ExecuteTimeMs);
        Assert.Equal("PuzzleInstanceAction_GameResult", PuzzleInstanceAction.GetActionTypeFromHash(copy.ActionType));
        // Looking up a name for an unknown hash gives a fixed word instead of an exception, unlike
        // reading such an action from a blob.
        Assert.Equal("UNKNOWN", PuzzleInstanceAction.GetActionTypeFromHash(1));
    }

    /// <summary>
    /// The text is compared exactly, blanks included. The {0} is a literal part of the line, as the
    /// expected string is not interpolated, and the argument 1 goes with the single tab in front.
    /// </summary>
    [Fact]
    public void ALineOfTheLogStandsInColumns() =>
        Assert.Equal(
            "\t  {0}   [?] PuzzleInstanceAction_GameResult    \n",
            new PuzzleInstanceAction_GameResult().Stringify(1));
}
