namespace Ostrevan.Client;

/// <summary>Who somebody plays, on the colour of the hero's element.</summary>
public sealed partial class CharacterSummaryHeader : VyrnBehaviour
{
    static readonly Color defaultNameColor = Palette.Cream, defaultLevelColor = Palette.Quiet;

    public TWImage? HeroBackgroundImage { get; init; }
    public required TWImage HeroPortraitImage { get; init; }
    public required PortraitFrame PortraitFrame { get; init; }
    public required Label HeroNameLabel { get; init; }
    public required Label HeroClassLabel { get; init; }
    public required Label HeroLevelLabel { get; init; }
    public required Label GearScoreLabel { get; init; }
    /// <summary>Some places leave the gear score out.</summary>
    public required SceneObject GearScoreGroup { get; init; }

    /// <param name="clientMember">Who reads it.</param>
    public void SetData(Member member, Member clientMember)
    {
        if (member.GetActiveHero() is { } hero) SetData(clientMember, member, hero);
    }

    /// <summary>Whom the player plays now. A player's own name is that of the first hero.</summary>
    public void SetOwnHero(Member player)
    {
        SetData(player, player);
        if (player.GetActiveHero() is { } hero) HeroNameLabel.PlainText = hero.Name;
    }

    /// <inheritdoc cref="SetData(Member, Member, HeroResource, Color, Color, LoadoutResource?)"/>
    public void SetData(Member clientMember, Member member, HeroResource hero, LoadoutResource? activeLoadout = null) =>
        SetData(clientMember, member, hero, defaultNameColor, defaultLevelColor, activeLoadout);

    /// <param name="clientMember">Who reads it.</param>
    /// <param name="activeLoadout">In place of what the hero wears.</param>
    public void SetData(Member clientMember, Member member, HeroResource hero, Color nameLabelColor, Color levelLabelColor,
        LoadoutResource? activeLoadout = null)
    {
        var fighter = hero.GetCharacterDataProgress(
            member, activeLoadout ?? hero.ActiveLoadout, isPvP: true, ignoreSpells: true, disableItemAbilities: false,
            addSpellSetBonuses: true);
        PortraitFrame.SetFrame(member.PortraitFrameIndex);
        Show(LocalizationUtility.GetName(member, clientMember), hero.CharacterId, hero.SkinId, hero.Level, fighter.ElementAffinity,
            nameLabelColor, levelLabelColor);
        GearScoreLabel.SetLocalizedText(hero.GetGearScore());
    }

    public void SetData(Opponent opponent, Member netMember)
    {
        var hero = opponent.HeroDataProgress!;
        PortraitFrame.SetFrame(opponent.PortraitFrameIndex);
        Show(LocalizationUtility.GetName(opponent, netMember), hero.Id, hero.SkinId, hero.Level, hero.ElementAffinity,
            defaultNameColor, defaultLevelColor);
        GearScoreLabel.SetLocalizedText(opponent.GearScore);
    }

    /// <summary>Of a member of the party nobody knows the gear score, nor the frame.</summary>
    public void SetData(PartyMemberInfo memberInfo, Color nameLabelColor, Color levelLabelColor, Member netMember)
    {
        PortraitFrame.SetFrame(0);
        Show(LocalizationUtility.GetName(memberInfo, netMember), memberInfo.ActiveHeroCharacterId, memberInfo.ActiveHeroSkinId,
            memberInfo.ActiveHeroLevel, (ElementType)memberInfo.ActiveHeroElementAffinity, nameLabelColor, levelLabelColor);
    }

    void Show(
        string name, int characterId, int skinId, int level, ElementType element, Color nameColor, Color levelColor)
    {
        var character = DataManager<CharacterData>.Get(characterId)!;
        HeroNameLabel.PlainText = name;
        HeroPortraitImage.SetImageAddress(AssetAddressUtility.HeroPortrait(character.FileBase, skinId));
        HeroClassLabel.SetLocalizedText(character.Name());
        HeroLevelLabel.SetLocalizedText("[LV_N]", level);
        HeroBackgroundImage?.SetImageAddress(AssetAddressUtility.PopupHeaderBackground(element));
        HeroNameLabel.Color = nameColor;
        HeroClassLabel.Color = levelColor;
        HeroLevelLabel.Color = levelColor;
    }
}
