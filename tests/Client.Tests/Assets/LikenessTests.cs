using Tabletop;

namespace Ostrevan.Client.Tests.Assets;

/// <summary>Things of one kind that players tell apart by their pictures.</summary>
public sealed class LikenessTests : IDisposable
{
    readonly AssetBench bench = new();

    public LikenessTests() => Screens.Register(bench.Engine);

    public void Dispose() => bench.Dispose();

    /// <summary>Nobody pays for the one that is round everybody's portrait.</summary>
    [Fact]
    public void EveryPortraitFrameLooksLikeNoOther() =>
        AssertDifferent(Enumerable.Range(0, GameVariables.Inst.PortraitFrameCount).Select(AssetAddressUtility.GetPortraitFrame));

    /// <summary>The gear of each chapter needs its own.</summary>
    [Fact]
    public void EveryRelicThatIsNeededLooksLikeNoOther() => AssertDifferent(
        Enumerable.Range(1, GameVariables.Inst.ValidRelicTradeRelicTypesByFollower[Constants.Followers.Seneschal])
            .Select(type => RewardUtility.GetResourceIconAddress(ResourceCache.GetRelicResourceHash(3, type))));

    [Fact]
    public void EveryMinionLooksLikeNoOther() =>
        AssertDifferent(DataManager<MinionData>.Inst!.AllData!.Select(static minion => minion.IconAddress()));

    [Fact]
    public void EveryPieceOfGearLooksLikeNoOther() => AssertDifferent(DataManager<ItemData>.Inst!.AllData!
        .Select(static item => AssetAddressUtility.ItemIcon(item.FileBase, item.Type, RarityType.Common, out _)));

    [Fact]
    public void EveryEffectLooksLikeNoOther() => AssertDifferent(Tabletop.Content.Find().List("Lua/StatusEffects", ".lua")
        .Select(static file => AssetAddressUtility.StatusEffectIcon(Path.GetFileNameWithoutExtension(file)))
        .Where(bench.Engine.Assets.Exists<Sprite>));

    [Fact]
    public void EveryAttributeLooksLikeNoOther() =>
        AssertDifferent(GameVariables.Inst.CharacterAttributes.AttributeUnitValues.Keys.Select(AssetAddressUtility.AttributeIcon));

    [Fact]
    public void TheChairsByTheFireLookLikeNoLeague()
    {
        var chairs = Enumerable.Range(1, 10).Select(static level => VIPShieldIcon.FindPicture(level, disabled: false)).Distinct();
        var leagues = Enumerable.Range(0, GameVariables.Inst.PvP.LeagueCount).Select(AssetAddressUtility.PvPLeagueIcon);
        AssertDifferent(chairs.Concat(leagues));
    }

    /// <summary>Both tell which rarity it is for.</summary>
    [Fact]
    public void WhatComesInTiersIsPaintedInTheColorOfItsFrame()
    {
        string[] kinds = ["ChestKey", "DungeonMark", "Relic"];
        var things = kinds.SelectMany(static kind => Enumerable.Range(0, 5).Select(tier => $"{kind}{tier}"))
            .Where(ResourceCache.TypeHash.ContainsKey).Append("Relic3_01").Append("Relic3_04").ToArray();
        Assert.Equal(things.Select(static name => RewardUtility.GetResourceRarityColorIndex(ResourceCache.TypeHash[name])),
            things.Select(name => FindRarity(Paint(RewardUtility.GetResourceIconAddress(ResourceCache.TypeHash[name])))));
    }

    /// <returns>The rarity whose colour fills most of the picture.</returns>
    static int FindRarity(byte[] pixels)
    {
        Color[] colors = [Palette.Poison, Palette.Ice, Palette.Dark, Palette.Light, Palette.Fire];
        return 1 + Enumerable.Range(0, colors.Length).MaxBy(at => pixels.Chunk(4).Count(pixel => IsNear(pixel, colors[at])));
    }

    static bool IsNear(byte[] pixel, Color color) => pixel[3] == byte.MaxValue && Math.Abs(pixel[0] - color.R * 255) < 12
        && Math.Abs(pixel[1] - color.G * 255) < 12 && Math.Abs(pixel[2] - color.B * 255) < 12;

    [Fact]
    public void TheGoalsOfADuelShowWhatTheyCount()
    {
        Assert.Equal(Paint(AssetAddressUtility.CharacterStatIcon("armor")), PaintGoal(PuzzleGoal.ArmorRemaining));
        Assert.Equal(Paint(AssetAddressUtility.CharacterStatIcon("resistance")), PaintGoal(PuzzleGoal.ResistanceRemaining));
        Assert.Equal(Paint(AssetAddressUtility.SpellLoadoutIcon(4)), PaintGoal(PuzzleGoal.UltimateSpellChargesCast));
    }

    /// <summary>On bounties, in the quest pass and among goals, as in battles and in the menus.</summary>
    [Fact]
    public void TasksShowWhatTheyCount()
    {
        foreach (var task in TaskDataManager.Inst!.TaskTrackData!.Values.SelectMany(static track => track).Select(static row => row.Data))
            if (FindPicture(task) is { } expected)
                Assert.Equal(Paint(expected), Paint(AssetAddressUtility.BountyIcon(task.IconFileBase)));
    }

    static string? FindPicture(TaskData task) => task.Type switch
    {
        "CastSpell" => AssetAddressUtility.ResourceIcon("spell"),
        "DestroyGems" => AssetAddressUtility.GemTypeIcon(task.Conditions![TaskData.CONDITION_GEM_COLOR].Int),
        "KillEnemies" when task.Conditions!.TryGetValue(TaskData.CONDITION_ENEMY_TYPE, out var family) =>
            AssetAddressUtility.GoalGroupIcon(family.String),
        "Own" when task.Conditions![TaskData.CONDITION_OWN_TYPE].String is "Minion" or "Spell" =>
            AssetAddressUtility.ResourceIcon(task.Conditions[TaskData.CONDITION_OWN_TYPE].String),
        _ => null,
    };

    byte[] PaintGoal(PuzzleGoal goal) => Paint(AssetAddressUtility.GetPuzzleGoalIcon(goal, failed: false));

    byte[] Paint(string address) => bench.Engine.Assets.Hold<Sprite>(address)!.GetTexture(1)!.Pixels!;

    void AssertDifferent(IEnumerable<string> pictures) => Assert.Distinct(pictures.Select(address =>
        Convert.ToHexString(Paint(address))));
}
