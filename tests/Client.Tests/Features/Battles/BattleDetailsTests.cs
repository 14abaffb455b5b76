using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Battles;

public sealed class BattleDetailsTests : IDisposable
{
    readonly MenuBench bench;
    readonly Member member;

    public BattleDetailsTests(ServerContentFixture fixture)
    {
        member = SampleAccounts.CreateMember(fixture.Content);
        bench = new MenuBench(member);
    }

    public void Dispose() => bench.Dispose();

    static BattleData FirstBattle => DataManager<BattleData>.Get(BattleData.BASE_BATTLE_ID)!;

    T Show<T>(T part) where T : Component
    {
        part.Object.Awaken();
        bench.Frames(2);
        return part;
    }

    /// <summary>Whoever is asked once is not asked again.</summary>
    [Fact]
    public void WhatManyFearIsToldOnceBeforeTheBattle()
    {
        var (feared, battle) = (DataManager<CharacterData>.Get(FirstBattle.GetLastEnemyId())!, FirstBattle);
        var menu = bench.Push(new VyrnMenu());
        var tile = Show(MetroTileBattleDetails.Create(600));
        var prompt = tile.PhobiaWarningDisplay!;
        tile.SetData(menu, member.GetActiveHero()!, battle, difficulty: 0);
        Assert.False(prompt.ContentArea.ActiveSelf);
        try
        {
            feared.Phobia = PhobiaType.Arachnophobia;
            tile.SetData(menu, member.GetActiveHero()!, battle, difficulty: 0);
            Assert.True(prompt.ContentArea.ActiveSelf);
            prompt.ButtonCloseDisplay();
            Assert.Equal(["SetPhobiaFirstEncounterFlag"], bench.Room.Messages);
            member.ApplyChangeSet(ChangeSet.Of(0, new ChangeBitArrayFlagAdd("PhobiaFirstEncounterFlags", (int)PhobiaTypeFlag.Arachnophobia)));
            tile.SetData(menu, member.GetActiveHero()!, battle, difficulty: 0);
            Assert.False(prompt.ContentArea.ActiveSelf);
        }
        finally
        {
            feared.Phobia = PhobiaType.None;
        }
    }

    [Theory]
    [InlineData(true, 0, "2 - 4")]
    [InlineData(false, 0, "2 - 4")]
    [InlineData(false, 1_000_000, "0")]
    public void SeasonBattlesTellWhatTheyPay(bool isCurrent, int earnedToday, string reward)
    {
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("AncientCoinDaily", earnedToday)));
        var active = SeasonDataManager.GetActiveSeasonId(member.GetDate());
        var season = DataManager<SeasonData>.Inst!.AllData!.First(season => season!.Id == active == isCurrent)!;
        var tile = Show(MetroTileSeasonBattleDetails.Create(600));
        tile.SetSeasonData(null, member, member.GetActiveHero()!, FirstBattle, difficulty: 2, season);
        Assert.StartsWith(reward, tile.RewardText!.Text);
    }
}
