namespace Ostrevan.Client;

// How a character comes on the stage. A new one takes the place of one that is still on its way.
public sealed partial class CharacterPreviewDisplay
{
    const float FadeRate = 0.2f;

    TaskHandle characterLoadHandle;
    Template? modelTemplate;
    bool isLoadingModel;
    CanvasGroupController? alphaController;

    public bool HasLoaded { get; private set; }
    public bool IsLoadingCharacter => characterLoadHandle.IsRunning;
    public Animator? CharacterAnimator { get; private set; }

    /// <param name="alphaGroup">Fades in with the model.</param>
    /// <param name="useAnchorMenuIdle">The character stands as in the home hub.</param>
    public TaskHandle BeginLoadCharacterPreview(
        CanvasGroupController? alphaGroup, int characterId, string modelAddress, Action? onComplete = null, bool useAnchorMenuIdle = false) =>
        characterLoadHandle = Engine.Tasks.StartSingle(
            LoadCharacterPreviewAsync(alphaGroup, characterId, modelAddress, onComplete, useAnchorMenuIdle), characterLoadHandle, under: Object);

    /// <summary>False when the hero is shown as he is; then nothing is called.</summary>
    public bool ReloadCharacter(HeroResource hero, Action? onLoadComplete)
    {
        var address = AddressOf(hero);
        if (address == CharacterPreviewPrefabAddress) return false;
        BeginLoadCharacterPreview(null, hero.CharacterId, address, onLoadComplete, useAnchorMenuIdle: true);
        return true;
    }

    /// <summary>The hero in his skin, or as everybody looks when there is no such model.</summary>
    public static string AddressOf(HeroResource hero)
    {
        var character = DataManager<CharacterData>.Get(hero.CharacterId);
        var address = AssetAddressUtility.CharacterPrefab(character, hero.SkinId);
        return ClientAssetManager.Inst.DoesAssetExist<Template>(address) ? address : AssetAddressUtility.CharacterPrefab(character);
    }

    IEnumerator<Wait> LoadCharacterPreviewAsync(
        CanvasGroupController? alphaGroup, int characterId, string modelAddress, Action? onComplete, bool useAnchorMenuIdle)
    {
        alphaController = alphaGroup;
        CharacterPreviewPrefabAddress = modelAddress;
        while (CharacterPreview == null) yield return Wait.NextFrame;
        CharacterInstance?.Destroy();
        (CharacterInstance, CharacterAnimator, isLoadingModel) = (null, null, true);
        ClientAssetManager.Inst.BeginLoadPrefab(modelAddress, template => OnCharacterModelLoaded(template, modelAddress), this);
        while (isLoadingModel) yield return Wait.NextFrame;
        if (CharacterInstance == null) yield break;

        var animator = Animate(CharacterInstance, useAnchorMenuIdle);
        while (animator.GetState().NormalizedTime <= 0) yield return Wait.NextFrame;
        alphaController?.BeginFadeInByRate(FadeRate);
        HasLoaded = true;
        onComplete?.Invoke();
        yield return Wait.NextFrame;
        animator.SetBool("MenuIdle", true);
    }

    void OnCharacterModelLoaded(Template? template, string address)
    {
        if (CharacterPreviewPrefabAddress != address)
        {
            if (template != null) ClientAssetManager.ReleaseAsset(template, this);
            return;
        }
        isLoadingModel = false;
        if (template == null) return;
        if (modelTemplate != null) ClientAssetManager.ReleaseAsset(modelTemplate, this);
        modelTemplate = template;
        CharacterInstance = template.Instantiate(CharacterPreview!.Transform);
        CharacterInstance.SetActive(false);
        if (pendingLayer >= 0) SetCharacterModelLayer(pendingLayer);
        pendingLayer = -1;
    }

    Animator Animate(SceneObject model, bool useAnchorMenuIdle)
    {
        CharacterAnimator = model.GetOrAddComponent<Animator>();
        CharacterAnimator.Controller = Engine.Assets.Hold<AnimatorController>("AC_Menu_Heroes");
        CharacterAnimator.SetBool("AnchorMenuIdle", useAnchorMenuIdle);
        model.SetActive(true);
        return CharacterAnimator;
    }
}
