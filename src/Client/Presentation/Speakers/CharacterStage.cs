using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A small stage, far from everything else, on which a character stands with its weapon. It has light of its own, and is as
/// bright over a map as over a place.</summary>
public sealed class CharacterStage : VyrnBehaviour
{
    const int Seen = 1 << ClientConstants.ConversationLayer;
    const float Apart = -20, FieldOfView = 20;
    /// <summary>What is seen of the stage at least.</summary>
    const float LeastHeight = 3.48f, LeastWidth = 3.13f;
    const float UsualMultiplier = 2.5f;
    const float RoomBelow = 0.19f, RoomAbove = 0.15f, EyeAbove = 0.35f;

    static readonly Vector3 lampAngles = new(44, 32, 0), usualEyeAngles = new(0, 90, 0);

    BattleCharacterController? character;
    SceneObject? model;
    CharacterModelData? modelData;
    /// <summary>Of the picture that the character fits into; 0 while it still takes shape.</summary>
    float framedAspect;

    public required Camera Camera { get; init; }
    public required Light KeyLight { get; init; }
    public required Light RimLight { get; init; }
    /// <summary>Degrees from the one who looks at it, until it is turned.</summary>
    public float Turn
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (model != null) Face(model);
        }
    }

    /// <summary>None before there is a character.</summary>
    public Animator? CharacterAnimator => character.IfExists()?.CharacterAnimator;

    /// <summary>Degrees that are seen beyond the character and a small margin.</summary>
    public float MoreView { get; set; }

    /// <param name="scene">The one of those who look at it, so that it lasts as long as they do.</param>
    public static CharacterStage Create(Scene? scene)
    {
        var lamp = new Light { Enabled = false, Intensity = 0.8f, LayerMask = Seen };
        var stage = new CharacterStage
        {
            Camera = new Camera { LayerMask = Seen, LightMask = Seen, FieldOfView = FieldOfView },
            KeyLight = new Light { Color = new Color(1.1f, 0.94f, 0.76f), Range = 13, LayerMask = Seen },
            RimLight = new Light { Range = 9, LayerMask = Seen },
        };
        var root = new SceneObject("CharacterStage", new Transform { LocalPosition = new Vector3(Apart * FindFreePlace(), 0, 0) })
        {
            stage, new SceneObject("Camera") { stage.Camera, new CameraDisableFog() },
            new SceneObject("Key", new Transform { LocalPosition = new(-2.4f, 4.6f, -4.2f) }) { stage.KeyLight },
            new SceneObject("Rim") { stage.RimLight },
            new SceneObject("Lamp", new Transform { LocalAngles = lampAngles }) { lamp },
        };
        root.Transform.SetLayer(ClientConstants.ConversationLayer);
        // It would shine on all other stages too.
        stage.Camera.BeganDrawing += () => lamp.Enabled = true;
        stage.Camera.EndedDrawing += () => lamp.Enabled = false;
        root.Awaken(scene);
        return stage;
    }

    static int FindFreePlace()
    {
        var taken = Engine.Current.Scenes.Roots.Where(root => root.GetComponent<CharacterStage>() != null)
            .Select(root => (int)MathF.Round(root.Transform.LocalPosition.X / Apart)).ToHashSet();
        return Enumerable.Range(1, taken.Count + 1).First(place => !taken.Contains(place));
    }

    /// <summary>A character whose model nobody has made leaves the stage empty.</summary>
    /// <param name="weaponId">−1 for what the character was made with.</param>
    public IEnumerator<Wait> LoadAsync(int characterId, int skinId, int weaponId, int weaponRarity, int weaponElement, bool mirror)
    {
        var data = DataManager<CharacterData>.Get(characterId);
        var address = AssetAddressUtility.CharacterPrefab(data, skinId);
        if (!ClientAssetManager.Inst.DoesAssetExist<Template>(address)) address = AssetAddressUtility.CharacterPrefab(data);
        if (address != model?.Source?.Name) yield return Wait.For(LoadModelAsync(address, characterId, mirror));
        if (character == null || model == null) yield break;
        yield return Wait.For(weaponId == -1 ? character.SetWeapon((WeaponData?)null, useAnimationOverrides: false)
            : character.SetWeapon(weaponId, weaponRarity, (ElementType)weaponElement, weaponId, force: true, useAnimationOverrides: false));
        model.Transform.SetLayer(ClientConstants.ConversationLayer);
        model.SetActive(true);
        Frame();
        yield return Wait.NextFrame;
    }

    public void PlayVictory() => character?.PlayVictory();

    IEnumerator<Wait> LoadModelAsync(string address, int characterId, bool mirror)
    {
        model?.Destroy();
        model = null;
        modelData = null;
        character = null;
        if (!ClientAssetManager.Inst.DoesAssetExist<Template>(address))
        {
            Debug.LogError($"NO asset exists for {address}");
            yield break;
        }
        Template? template = null;
        var hasAnswer = false;
        ClientAssetManager.Inst.BeginLoadPrefab(address, loaded => (template, hasAnswer) = (loaded, true), this);
        yield return Wait.Until(() => hasAnswer);
        if (template == null) yield break;
        model = template.Instantiate(Transform);
        modelData = model.GetComponent<CharacterModelData>();
        model.Transform.LocalPosition = modelData?.PositionOffset ?? default;
        Face(model);
        model.Transform.SetLayer(ClientConstants.ConversationLayer);
        modelData?.LightUp(KeyLight, RimLight);
        character = model.GetOrAddComponent<BattleCharacterController>();
        character.InitialiseCharacter(model, characterId, isMirrored: mirror);
        yield return Wait.While(() => character.IsLoading);
    }

    /// <summary>The lights stand still, so the figure turns, not the eye round it.</summary>
    void Face(SceneObject figure) =>
        figure.Transform.LocalAngles = new Vector3(0, Turn, 0) + (modelData?.RotationOffset ?? default)
            + (modelData?.CharacterPreviewCameraRotationOffset ?? usualEyeAngles) - usualEyeAngles;

    protected override void OnLateUpdate()
    {
        if (framedAspect != Camera.Aspect && character.Exists() && !Engine.Sculptor.IsBusy) Frame();
    }

    /// <summary>Large characters are seen from further away, and so are all in a narrow picture.</summary>
    void Frame()
    {
        var (top, reach) = Measure(model!);
        var height = MathF.Max(LeastHeight, RoomBelow + top + RoomAbove);
        var seen = MathF.Max(height, MathF.Max(LeastWidth, 2 * reach) / MathF.Max(0.1f, Camera.Aspect));
        var middle = height / 2 - RoomBelow;
        var distance = seen / 2 / MathF.Tan(FieldOfView * MathF.PI / 360);
        if (modelData != null) distance *= modelData.CharacterPreviewHeightMultiplier / UsualMultiplier;
        Camera.FieldOfView = FieldOfView + MoreView;
        Camera.Transform.LocalPosition =
            new Vector3(0, middle + EyeAbove, -distance) + (modelData?.CharacterPreviewCameraPositionOffset ?? default);
        Camera.Transform.LookAt(Transform.Position + new Vector3(0, middle, 0));
        framedAspect = Engine.Sculptor.IsBusy ? 0 : Camera.Aspect;
    }

    /// <summary>How high the head reaches with whatever is on it, and how far the character does to its sides.</summary>
    (float Top, float Reach) Measure(SceneObject figure)
    {
        var head = figure.Transform.GetChildWithTag(ClientConstants.AnimTagHead)?.Object ?? figure;
        var all = BoxOf(figure);
        var top = BoxOf(head).Max.Y;
        var place = Transform.Position;
        return (top - place.Y, MathF.Max(all.Max.X - place.X, place.X - all.Min.X));
    }

    static Bounds BoxOf(SceneObject part) => part.GetComponentsInChildren<MeshRenderer>()
        .Aggregate(new Bounds(part.Transform.Position, part.Transform.Position), static (box, mesh) => box.Including(mesh.Bounds));
}
