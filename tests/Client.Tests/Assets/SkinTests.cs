using Tabletop;

namespace Ostrevan.Client.Tests.Assets;

public sealed class SkinTests : IDisposable
{
    readonly AssetBench bench = new();

    public SkinTests() => Screens.Register(bench.Engine);

    public void Dispose() => bench.Dispose();

    /// <summary>The first one is what everybody wears.</summary>
    [Fact]
    public void EverySkinHasAFigureAndPictures()
    {
        var missing =
            from character in DataManager<CharacterData>.Inst!.AllData!
            from skin in character!.CharacterSkinData ?? []
            where skin.Id > 0
            let pictures = (string[])[AssetAddressUtility.SkinIcon(character.FileBase!, skin.Id),
                AssetAddressUtility.GetSkinShopIcon(character.Profession, skin.Id),
                AssetAddressUtility.GetSkinOwnedIcon(character, skin.Id)]
            let model = AssetAddressUtility.CharacterPrefab(character, skin.Id)
            from address in pictures.Where(picture => !bench.Engine.Assets.Exists<Sprite>(picture))
                .Concat(bench.Engine.Assets.Exists<Template>(model) ? [] : [model])
            select address;
        Assert.Empty(missing);
    }

    /// <summary>Whatever a camera has not taken is drawn, and could be anybody's.</summary>
    [Fact]
    public void WhoeverBuysOrWinsASkinSeesItWorn()
    {
        var drawn =
            from character in CharacterDataManager.GetAllPlayerCharacterData()
            from skin in character.CharacterSkinData ?? []
            where skin.Id > 0
            let clothes = ResourceCache.TypeHash[ResourceCache.SkinsOwned(character.FileBase!)]
            from address in (string[])[AssetAddressUtility.GetSkinShopIcon(character.Profession, skin.Id),
                RewardUtility.GetResourceIconAddress(clothes, skin.Id), AssetAddressUtility.HeroPortrait(character.FileBase, skin.Id),
                AssetAddressUtility.ConversationPortrait(character.FileBase, skin.Id),
                AssetAddressUtility.ChatPortraitImage(character.FileBase, skin.Id)]
            where !bench.Engine.Assets.Hold<Sprite>(address)!.GetTexture(1)!.IsTarget
            select address;
        Assert.Empty(drawn);
    }

    [Fact]
    public void EveryHeroLooksLikeNobodyElseInEverySkin()
    {
        var heads =
            from character in CharacterDataManager.GetAllPlayerCharacterData()
            from skin in character.CharacterSkinData ?? []
            let address = AssetAddressUtility.CharacterPrefab(character, skin.Id == 0 ? -1 : skin.Id)
            let head = bench.Engine.Assets.Hold<Template>(address)!.Build().Transform.GetChildWithTag(ClientConstants.AnimTagHead)
            select (address, head.Object.GetComponent<MeshRenderer>()!.Mesh);
        Assert.Empty(heads.GroupBy(head => head.Mesh).Where(alike => alike.Count() > 1)
            .Select(alike => string.Join(" = ", alike.Select(head => head.address))));
    }
}
