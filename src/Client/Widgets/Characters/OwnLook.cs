namespace Ostrevan.Client;

/// <summary>Clothes come for both bodies of a class. Whoever plays one of them sees how they will look.</summary>
static class OwnLook
{
    /// <param name="clothes">The resource of either body.</param>
    public static int ChooseBody(int clothes)
    {
        if (DataManager<CharacterData>.Get(SimpleListItem.Player?.GetActiveHero()?.CharacterId ?? 0)?.FileBase is not { } hero)
            return clothes;
        var own = ResourceCache.SkinsOwned(hero);
        return ClassOf(own) == ClassOf(ResourceCache.HashType[clothes]) ? ResourceCache.TypeHash[own] : clothes;

        static string ClassOf(string clothes) => ResourceUtility.RemoveCharacterTypeFromFilebase(clothes);
    }

    public static string PictureOf(ChangeSkinGroupAdd look) => RewardUtility.GetResourceIconAddress(ClothesOf(look), look.SkinIndex);

    /// <summary>A key.</summary>
    public static string NameOf(ChangeSkinGroupAdd look) => LocalizationCodesUtility.GetResourceName(ClothesOf(look), look.SkinIndex);

    static int ClothesOf(ChangeSkinGroupAdd look) =>
        ChooseBody(RewardUtility.GetFlagFamilyHash((ChangeBitArrayFlagAdd)SkinGroup.Unlock(look.Profession, look.SkinIndex)[0]));
}
