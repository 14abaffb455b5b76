using Ostrevan.Client.Tools.Gallery;

namespace Ostrevan.Client;

/// <summary>Makes every screen known to the engine, each by its address.</summary>
public static class Screens
{
    public static void Register(Engine engine)
    {
        Kit.NewButton = static () => new VyrnButton();
        Kit.NewToggle = static () => new VyrnToggle();
        Kit.NewDropdown = static () => new VyrnDropDown();
        Kit.NewInputField = static () => new VyrnInputField();
        engine.Macros.Define("CurrencyIcon", static name => $"<sprite=\"{AssetAddressConstants.SA_Resources}\" name=\"{name}\">");
        Connections.Make();
        GameScenes.Register(engine.Scenes);
        engine.Templates.Register(typeof(Screens).Assembly);
        IntroLooks.Register(engine.Templates);
        WeaponLooks.Register(engine.Templates);
        FlyingEffects.Register(engine.Templates);
        HowToPagedMenu.Register(engine.Templates);
        ReadingMenu.Register(engine.Templates);
        LiveEventMenu.Register(engine.Templates);
        var characters = new CharacterTemplateSource(engine.Templates, engine.Figures);
        var models = new WeaponTemplateSource(new MapTemplateSource(characters, engine.Figures), engine.Figures);
        engine.Assets.Provide<Template>(new StatusTemplateSource(models, StatusLooks.Open(engine.Content)));
        engine.Assets.Provide<Sprite>(new BattlePictures(new PictureSource(new SpriteSource(engine.Content), characters)));
        engine.Assets.Provide<Tabletop.Material>(new FontMaterials());
        engine.Assets.Provide<SOEffectData>(new DataAssetSource<SOEffectData>(engine.Content, "Effects/Effects.json"));
        engine.Assets.Provide<SOSpellEffectData>(new DataAssetSource<SOSpellEffectData>(engine.Content, "Effects/Spells.json"));
        engine.Assets.Provide<SOAnimationEffectData>(new DataAssetSource<SOAnimationEffectData>(engine.Content, "Effects/Movements.json"));
        engine.Assets.Provide<SOCharacterIntroData>(new DataAssetSource<SOCharacterIntroData>(engine.Content, "Effects/Intros.json"));
        Places.Register(engine.Scenes);
        IntroScene.Register(engine.Scenes);
        WorldMapScene.Register(engine.Scenes);
        foreach (var page in Gallery.PageNames) engine.Templates.Register($"Gallery/{page}", () => Gallery.Build(page));
    }
}
