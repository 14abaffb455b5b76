namespace Ostrevan.Client;

/// <summary>Shows a character with what it holds on a picture of the interface.</summary>
public class ConversationCharacterLoader : VyrnBehaviour
{
    const float FadeRate = 0.25f, UsualRotation = -24;

    (int Character, int Skin, int Weapon, int Rarity, int Element) shown = (-1, -2, -1, (int)RarityType.Count, -1);
    TaskHandle loading;
    Action<CharacterStage>? onCharacterLoadComplete;

    public RawImage CharacterRawImage { get; } = new() { RaycastTarget = false };
    public CanvasGroupController CharacterViewCanvasController { get; } = new() { CanvasGroup = new CanvasGroup { Alpha = 0 } };
    /// <summary>A light where the character is going to stand.</summary>
    public CanvasGroupController LoadingCanvasController { get; } = new() { CanvasGroup = new CanvasGroup { Alpha = 0 } };
    /// <summary>How far the character turns from the one who looks at it, in degrees.</summary>
    public float CharacterRotation { get; init; } = UsualRotation;
    public float EpicCharacterOffset { get; init; } = 35;
    /// <summary>In degrees, for characters that move far.</summary>
    public float CameraFieldOfViewAdjustment { get; init; }

    public CharacterStage? CharacterRender { get; private set; }
    public bool IsLoadingCharacter => loading.IsRunning;
    public bool Initialised { get; private set; }

    /// <param name="rotation">See <see cref="CharacterRotation"/>.</param>
    public static ConversationCharacterLoader Create(float fieldOfViewAdjustment = 0, float rotation = UsualRotation)
    {
        var loader = new ConversationCharacterLoader { CameraFieldOfViewAdjustment = fieldOfViewAdjustment, CharacterRotation = rotation };
        loader.Build();
        return loader;
    }

    protected SceneObject Build() => new("Character", new RectTransform())
    {
        this, new SceneObject("Loading", new RectTransform().Stretch())
        {
            new Image
            {
                Sprite = Kit.Effect("soft"), Color = Palette.Light.WithAlpha(0.25f), KeepsAspect = true, RaycastTarget = false,
            },
            LoadingCanvasController.CanvasGroup!, LoadingCanvasController,
        },
        new SceneObject("View", new RectTransform().Stretch())
        {
            CharacterRawImage, CharacterViewCanvasController.CanvasGroup!, CharacterViewCanvasController,
        },
    };

    public void BeginSetCharacter(int characterId, ItemResource? weapon, int skinId = -1, bool mirror = false, bool isEpic = false,
        Action<CharacterStage>? onInitComplete = null) =>
        BeginSetCharacter(characterId, skinId, weapon?.ItemId ?? -1, weapon?.CurrentRarity ?? -1, weapon?.Element ?? -1,
            mirror, isEpic, onInitComplete);

    public void BeginSetCharacter(int characterId, int skinId, ItemDataProgress? weapon, bool mirror = false) =>
        BeginSetCharacter(characterId, skinId, weapon?.ItemId ?? -1, weapon?.CurrentRarity ?? -1, weapon?.ItemElement ?? -1, mirror);

    /// <summary>One who is shown as asked for already stays.</summary>
    public void BeginSetCharacter(int characterId, int skinId, int weaponId, int weaponRarity, int weaponElement = -1,
        bool mirror = false, bool isEpic = false, Action<CharacterStage>? onInitComplete = null)
    {
        var wanted = (characterId, skinId, weaponId, weaponRarity, weaponElement);
        if (wanted == shown && DataManager<CharacterData>.Get(characterId) is not { IsPhobia: true })
        {
            if (IsLoadingCharacter) onCharacterLoadComplete += onInitComplete;
            else if (CharacterRender.Exists()) onInitComplete?.Invoke(CharacterRender);
            return;
        }
        var isSameFigure = CharacterRender.Exists() && (characterId, skinId) == (shown.Character, shown.Skin) && !IsLoadingCharacter;
        shown = wanted;
        onCharacterLoadComplete += onInitComplete;
        loading = Engine.Tasks.StartSingle(LoadAsync(mirror, isEpic, isSameFigure), loading, under: Object);
    }

    /// <summary>The player's hero raises the weapon.</summary>
    public void ShowVictoryOf(Member? player)
    {
        if (player?.GetActiveHero() is { } hero)
            BeginSetCharacter(hero.CharacterId, hero.GetWeapon(), hero.SkinId, onInitComplete: stage => stage.PlayVictory());
    }

    protected override void OnDestroyed()
    {
        if (CharacterRender.Exists()) CharacterRender.Object.Destroy();
        base.OnDestroyed();
    }

    /// <param name="isSameFigure">It stays in sight while it takes another weapon.</param>
    IEnumerator<Wait> LoadAsync(bool mirror, bool isEpic, bool isSameFigure)
    {
        if (!isSameFigure)
        {
            LoadingCanvasController.BeginFadeInByRate(FadeRate);
            if (Object.ActiveInHierarchy) yield return Wait.For(CharacterViewCanvasController.BeginFadeOutByRate(FadeRate));
            CharacterViewCanvasController.SetAlpha(0);
        }
        if (!CharacterRender.Exists())
        {
            CharacterRender = CharacterStage.Create(Object.Scene);
            CharacterRawImage.Object.AddComponent(new CameraPicture { Camera = CharacterRender.Camera });
        }
        CharacterRender.MoreView = CameraFieldOfViewAdjustment;
        CharacterRender.Turn = CharacterRotation + (isEpic ? EpicCharacterOffset : 0);
        yield return Wait.For(CharacterRender.LoadAsync(shown.Character, shown.Skin, shown.Weapon, shown.Rarity, shown.Element, mirror));
        LoadingCanvasController.BeginFadeOutByRate(FadeRate);
        CharacterViewCanvasController.BeginFadeInByRate(FadeRate);
        Initialised = true;
        var complete = onCharacterLoadComplete;
        onCharacterLoadComplete = null;
        complete?.Invoke(CharacterRender);
    }
}
