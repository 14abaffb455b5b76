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
}
