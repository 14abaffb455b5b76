namespace Ostrevan.Client;

public partial class CharacterPreviewMenu
{
    const float Width = 860, Height = 700, HelpHeight = 40;

    [Template(AssetAddressConstants.Menu_CharacterPreview)]
    static SceneObject Build()
    {
        var counter = new CycleValueInt();
        var menu = new CharacterPreviewMenu
        {
            Stage = HeroStage.Create(), CharacterSkinNameLabel = Kit.Heading(""),
            CharacterSkinHelpLabel = Kit.Text("", alignment: Anchor.MiddleCenter), HeroPreviewCycle = counter,
        };
        counter.ButtonDecrease = Kit.IconButton("SA_MenuIcons[back]", counter.DecrementValue);
        counter.ButtonIncrease = Kit.IconButton("SA_MenuIcons[next]", counter.IncrementValue);
        counter.OnValueChanged += menu.CycleSetHeroPreviewIndex;
        var stage = Kit.Row(
            16, counter.ButtonDecrease.Object, menu.Stage.Object.Sized(height: Height).Growing(), counter.ButtonIncrease.Object);
        stage.Add(counter);
        return Kit.Popup(menu.CharacterSkinNameLabel, menu, Width, stage, menu.CharacterSkinHelpLabel.Object.Tall(HelpHeight));
    }

    [Sample]
    static MenuData Sample() => new InitData([10, 10, 10], [-1, 1, 2]);
}
