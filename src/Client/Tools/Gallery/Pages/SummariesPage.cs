using System.Numerics;

namespace Ostrevan.Client.Tools.Gallery;

/// <summary>Who somebody plays in a few words, and two fighters with all that can be told of them.</summary>
static class SummariesPage
{
    public static SceneObject Build()
    {
        var own = CharacterSummaryHeader.Create();
        var friend = CharacterSummaryHeader.Create();
        var tile = CharacterStatsTile.Create();
        var hero = CharacterSummaryDisplay.Create();
        var enemy = CharacterSummaryDisplay.Create(isMirrored: true);
        friend.GearScoreGroup.SetActive(false);
        var page = Kit.Halves(
            Kit.Column(16, own, friend, tile.Object.Growing()), Kit.Panel(hero.Object.Growing()), Kit.Panel(enemy.Object.Growing()));
        page.Add(new WhenStarted
        {
            Act = () =>
            {
                if (MenuSystem.Get(MenuSystem.LayerType.Primary)?.GetCurrentRoomController()?.NetMember is not { } member
                    || member.GetActiveHero() is not { } played) return;
                own.SetData(member, member);
                friend.SetData(CreateFriend(), Palette.Light, Palette.Cream, member);
                var progress = played.GetCharacterDataProgress(
                    member, isPvP: false, ignoreSpells: false, disableItemAbilities: false, addSpellSetBonuses: true);
                tile.Initialise(progress.CurrentStats!, played.GetGearScore(), CharacterStatsTile.SecondaryDisplayModeType.Offense_Stats);
                Engine.Current.Assets.Load<TextAsset>(AssetAddressConstants.LuaStatusEffectDictionaryAddress, scripts =>
                {
                    var known = JsonUtility.DeserializeObject<Dictionary<string, string>>(scripts!.Text)!;
                    var lua = new LuaManager();
                    var effects = known.ToDictionary(
                        script => script.Key, script => new BattleStatusEffect(script.Value, script.Key, lua, 1));
                    Show(hero, new PuzzleCharacter(progress, 1, isPlayer: true, null, null, initialise: true), effects);
                    Show(enemy, CreateEnemy(), effects);
                    lua.DestroyAllVMs();
                    lua.CleanUp();
                });
            },
        });
        return page;
    }

    static PartyMemberInfo CreateFriend() => new()
    {
        Name = "Old <Pim>", ActiveHeroCharacterId = 3, ActiveHeroLevel = 31, ActiveHeroElementAffinity = (int)ElementType.Poison,
    };

    static PuzzleCharacter CreateEnemy()
    {
        var progress = new CharacterDataProgress(
            DataManager<CharacterData>.Inst!.AllData!.First(data => data.IsBoss && data.ElementAffinity != ElementType.None), 20,
            300, ignoreSpells: false);
        progress.CalculateStats(addSpellSetBonuses: false);
        var enemy = new PuzzleCharacter(progress, 2, isPlayer: false, null, null, initialise: true);
        enemy.LifePoints -= enemy.LifePoints.TotalMax / 3;
        enemy.CurrentStatusEffects["Poison"] = [.. new[] { 1, 2, 3 }.Select(turns =>
            new StatusEffectTracker { Id = "Poison", Duration = turns, StackValue = 1, ElementIndex = -1 })];
        return enemy;
    }

    static void Show(CharacterSummaryDisplay display, PuzzleCharacter fighter, Dictionary<string, BattleStatusEffect> effects)
    {
        display.SetData(fighter, effects);
        var lines = new CharacterStatSheet(fighter.Stats) { IsPlayer = fighter.IsPlayer, IsInBattle = true, IsCompact = true }
            .GetFullDisplayableStats();
        foreach (var (index, line) in lines.OfType<CharacterSimpleDisplayStatData>().Index())
            display.GetSimpleStatDisplay(index).SetData(line);
    }
}
