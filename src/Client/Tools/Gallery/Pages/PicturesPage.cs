namespace Ostrevan.Client.Tools.Gallery;

static class PicturesPage
{
    static readonly string[] icons =
    [
        "menu", "close", "back", "next", "plus", "minus", "battle", "shield", "castle", "chest", "coin", "letter", "chat",
        "friends", "book", "gear", "hourglass", "lock", "star", "lamp", "dice", "search", "quill",
    ];

    static readonly string[] gems = ["ice", "poison", "fire", "light", "dark", "skull"];

    public static SceneObject Build() => Kit.Halves(
        Kit.Panel(
            Kit.Heading("Gems and icons"), Kit.Divider(),
            Kit.Row(14, [.. gems.Select(gem => (SceneObject)Kit.Icon($"SA_ElementTypes[{gem}]", 110))]),
            new SceneObject("Icons", new RectTransform())
            {
                new GridGroup { CellSize = new(76), Spacing = new(24), ChildAlignment = Anchor.UpperCenter },
                icons.Select(icon => (SceneObject)Kit.Icon($"SA_MenuIcons[{icon}]", 76)),
            },
            Changing().Growing()),
        Kit.Panel(
            Kit.Heading("Fills and masks"), Kit.Divider(),
            Kit.ProgressBar(0.72f, text: "86 / 120"), Kit.ProgressBar(0.4f, "bar_brass"), Kit.ProgressBar(0.9f, "bar_mana"),
            Kit.Row(24, Radial(0.3f), Radial(0.8f), Masked(), Sliced(), Dissolving(), Glass()),
            Kit.Row(12, Kit.Amount("SA_ElementTypes[light]", "12,480"), Kit.Amount("SA_ElementTypes[dark]", "36")),
            new SceneObject("Places", new RectTransform())
            {
                new GridGroup { CellSize = new(158, 100), Spacing = new(10), ChildAlignment = Anchor.UpperCenter },
                Enumerable.Range(0, 10).Select(place => (SceneObject)Kit.Icon(AssetAddressUtility.DungeonBackground(place), 100)),
            },
            Shrinking("SA_Portraits[aldra]"), Kit.Spacer()));

    /// <summary>Shows what was drawn of the world behind it, and is smoked where the quality is low.</summary>
    static SceneObject Glass()
    {
        var picture = new RawImage();
        return new SceneObject("Glass", new RectTransform())
        {
            picture, new OpaqueTextureToggle(), new WhenStarted { Act = () => picture.Texture = RenderAfterTransparentPass.GrabTexture },
            new BlockerMaterialSelector
            {
                HighQualityMaterial = new("Clear", new Surface(Color.White)),
                LowQualityMaterial = new("Smoked", new Surface(Palette.Quiet)),
            },
        }.Sized(120, 68);
    }

    /// <summary>From one place to the next, when one presses.</summary>
    static SceneObject Changing()
    {
        var fader = ImageFader.Create();
        var place = 0;
        var next = Kit.Button("On", () => fader.ChangeImage(AssetAddressUtility.DungeonBackground(++place % 10)));
        fader.Object.Add(new WhenStarted { Act = () => fader.ChangeImage(AssetAddressUtility.DungeonBackground(0)) });
        return Kit.Row(20, fader.Object.Sized(420, 266), next);
    }

    /// <summary>As it is seen from farther and farther away.</summary>
    static SceneObject Shrinking(string address)
    {
        var maker = new MipmapMaker { Sources = [Kit.Sprite(address).GetTexture(1)!] };
        return Kit.Row(10, [.. maker.Sources.SelectMany(MipmapMaker.MakeLevels).Take(5).Select(static level =>
            new SceneObject("Level", new RectTransform()) { new RawImage { Texture = level } }.Sized(90, 90))]);
    }

    static SceneObject Radial(float amount)
    {
        var image = new Image
        {
            Sprite = Kit.Sprite("SA_ElementTypes[ice]"), Mode = ImageMode.Filled, FillMethod = FillMethod.Radial, FillAmount = amount,
        };
        return new SceneObject("Radial", new RectTransform()) { image }.Sized(110, 110);
    }

    static SceneObject Masked() => new SceneObject("Masked", new RectTransform())
    {
        new SoftMask { Sprite = Kit.Sprite("SA_ElementTypes[poison]") },
        Kit.Stretched(new Image { Color = Palette.Brass }),
        Kit.Stretched(new Image { Sprite = Kit.Sprite("SA_Portraits[aldra]") }, 12),
    }.Sized(110, 110);

    static SceneObject Sliced() => new SceneObject("Sliced", new RectTransform())
    {
        new SoftMask { Sprite = Kit.Sprite("SA_CommonComponents[panel]"), Mode = ImageMode.Sliced },
        Kit.Stretched(new Image { Sprite = Kit.Sprite("SA_Portraits[aldra]") }),
    }.Sized(170, 110);

    static SceneObject Dissolving()
    {
        var effect = new GroupEffect();
        return new SceneObject("Dissolving", new RectTransform())
        {
            new Image { Sprite = Kit.Sprite("SA_ElementTypes[fire]") }, effect, new DissolveLoop { Effect = effect },
        }.Sized(110, 110);
    }

    sealed class DissolveLoop : Component
    {
        public required GroupEffect Effect { get; init; }
        protected override void OnUpdate() => Effect.Dissolve = 0.5f - 0.5f * MathF.Cos((float)Engine.Clock.Time * 1.5f);
    }
}
