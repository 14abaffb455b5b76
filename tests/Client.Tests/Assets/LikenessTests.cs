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

    void AssertDifferent(IEnumerable<string> pictures) => Assert.Distinct(pictures.Select(address =>
        Convert.ToHexString(bench.Engine.Assets.Hold<Sprite>(address)!.GetTexture(1)!.Pixels!)));
}
