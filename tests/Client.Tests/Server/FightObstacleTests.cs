using Ostrevan.Server.Events;

namespace Ostrevan.Client.Tests.Server;

/// <summary>What players have to see to before they fight, wherever they want to.</summary>
public sealed class FightObstacleTests(ServerContentFixture fixture) : HubVisit(fixture)
{
    const int FirstSpell = 100, HeroLevel = 20;

    readonly LiveEventData live = new LiveEventSchedule(fixture.Content).Find(2)!;

    [Theory]
    [InlineData(true, "[ERROR_SPELL_VAULT_OVERFLOW]|DeepLink+menu0=Inventory&data0=Spell")]
    [InlineData(false, "[ERROR_NO_WEAPON_EQUIPPED]")]
    public void NobodyPaysForAFightThatCannotBeginAndEverybodyCanSeeToIt(bool isVaultFull, string reason)
    {
        long[] spells = [.. Enumerable.Range(FirstSpell, isVaultFull ? 2 * GameVariables.Inst.BaseSpellSlotCap : 0)];
        Enter(member => Prepare(member, spells));
        Refuse(RoomType.Anchor, "", (ClientRoom_Anchor room) => room.Do_RealtimeInstanceStart(NextBattle, Hero.StoryQuestProgress));
        Refuse(RoomType.EventDungeon, "", (ClientRoom_Event room) =>
            room.Do_EventInstanceStart(live.EventId, GameVariables.Inst.LiveEvent.FindTier(Member, live)));
        Refuse(RoomType.PvPQuickBattle, ClientRoom_PvPQuickBattle.CONTEXT_QUICK_BATTLE, (ClientRoom_PvPQuickBattle room) =>
            room.Do_PvPQuickBattleInstanceStart());
        var progress = Member.GetLiveEventProgress(live.EventId)!;
        Assert.Equal(progress.EnergyMax, progress.Energy);

        var hub = GoTo<ClientRoom_Anchor>(RoomType.Anchor, "");
        var remedy = isVaultFull
            ? hub.Do_MassSalvageSpells(spells) : hub.Do_EquipItem(Member.Items[0].ResourceId, EquipSlotType.Weapon);
        Assert.False(Connection.Await(remedy).GetError(), remedy.GetResult() as string);
        Connection.Await(hub.Do_RealtimeInstanceStart(NextBattle, Hero.StoryQuestProgress));
        Connection.Enter<ClientRoom_InstanceStory>();

        void Refuse<T>(RoomType type, string context, Func<T, SyncInfo> start) where T : ClientRoom
        {
            var answer = Connection.Await(start(GoTo<T>(type, context)));
            Assert.Equal((true, reason), (answer.GetError(), answer.GetResult()));
            AssertSameOnServer();
        }
    }

    int NextBattle => Hero.StoryQuestProgress!.GetNextStepId();

    T GoTo<T>(RoomType type, string context) where T : ClientRoom
    {
        var room = (ClientRoom)Connection.Client.PrimaryRoom!;
        if (room is not T) Connection.Await(room.Do_ChangeRoom(type, context));
        return Connection.Enter<T>();
    }

    /// <summary>Before the first battle of the story. Without spells to put into the vault, the weapon lies there.</summary>
    ResourceChange[] Prepare(Member member, long[] spells)
    {
        const int Hour = 3600;
        var hero = member.GetActiveHero()!;
        var weapon = LoadoutResource.EquipSlotTypeToResourceType(EquipSlotType.Weapon);
        return
        [
            new ChangeIntSet("DateOffset", (int)(live.StartDate + Hour - Utc.GetDate())), new ChangeIntSet("HighestHeroLevel", HeroLevel),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.LiveEventsUnlocked),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.VersusUnlocked),
            new ChangeNavigate(hero.ResourceId, new ChangeIntSet("Level", HeroLevel),
                hero.StoryQuestProgress!.Update(hero.StoryQuestProgress.QuestId, QuestData.GetProgressFlags(0, 1), null),
                new ChangeNavigate(hero.ActiveLoadoutId, spells.Length > 0 ? [] : [new ChangeLongSet(weapon, 0)])),
            .. spells.Select(id => new ChangeObjectAdd(
                "Spell", [new ChangeIntSet("SpellId", SpellData.BASE_SPELL_ID), new ChangeIntSet("Level", 1)]) { ResourceId = id }),
        ];
    }
}
