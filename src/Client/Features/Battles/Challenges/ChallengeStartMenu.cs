namespace Ostrevan.Client;

/// <summary>Asks once more before a challenge begins, and tells how hard it is.</summary>
public sealed class ChallengeStartMenu : VyrnMenu
{
    const float Width = 760, PictureHeight = 250;

    public required MetroTile Picture { get; init; }
    public required GearScoreRow GearScores { get; init; }

    public int SlotIndex { get; private set; }
    public BattleData.Type BattleType { get; private set; } = BattleData.Type.ChallengeSkirmish;

    [Template(AssetAddressConstants.Menu_ChallengeStart)]
    static SceneObject Build()
    {
        ChallengeStartMenu menu = null!;
        var scores = GearScoreRow.Create();
        var picture = MetroTile.Create(() => menu.StartBattle(), 0, PictureHeight);
        picture.ShowPhotographs(BattlePictures.StripShade);
        var go = Kit.CallToAction("[FIGHT]", () => menu.StartBattle());
        menu = new ChallengeStartMenu { Picture = picture, GearScores = scores, InitialSelection = go.Rectangle };
        var title = Kit.Heading("[CHALLENGES_HEADER]");
        title.Object.Add(new PopupMenuEffectColor { HeaderText = title, DefaultColor = (int)RarityType.Rare });
        return Kit.Popup(title, menu, Width, picture, scores, Kit.Row(go));
    }

    [Sample]
    static MenuData Sample() => new InitData(1, BattleData.Type.ChallengeDungeon);

    public override void LoadData(MenuData? menuData)
    {
        if (menuData is InitData data) (SlotIndex, BattleType) = (data.SlotIndex, data.BattleType);
        if (NetMember is { } member && member.GetDailyBattle(SlotIndex, BattleType) is { } challenge)
        {
            if (member.GetActiveHero() is { } hero)
                GearScores.SetData(hero.GetGearScore(), MeasuredScores.OfChallenge(challenge, hero.Level));
            Picture.SetBackgroundImage(BattlePictures.AddressOf(challenge.BattleId, isUpright: false));
            Picture.SetText(ChallengeBattleButton.GetTitle(challenge), ChallengeBattleButton.GetLevel(challenge));
        }
        base.LoadData(menuData);
    }

    public void StartBattle()
    {
        Send(MenuMessages.StartChallenge, (SlotIndex, BattleType));
        CloseMenu();
    }

    public sealed class InitData(int slotIndex, BattleData.Type battleType) : MenuData
    {
        public int SlotIndex { get; } = slotIndex;
        public BattleData.Type BattleType { get; } = battleType;
    }
}
