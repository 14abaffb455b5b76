using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Short cuts for pictures, panels and effects of the interface.</summary>
public static partial class UIExtensions
{
    public static void SetAlpha(this Graphic graphic, float alpha) => graphic.Alpha = alpha;

    /// <param name="alpha">Below 0 the opacity stays as it is.</param>
    public static void Activate(this IEnumerable<CanvasGroupController>? controllers, float alpha = 1)
    {
        foreach (var controller in controllers ?? [])
        {
            controller.Activate();
            if (alpha >= 0) controller.SetAlpha(alpha);
        }
    }

    /// <param name="alpha">Below 0 the opacity stays as it is.</param>
    public static void Deactivate(this IEnumerable<CanvasGroupController>? controllers, float alpha = 0)
    {
        foreach (var controller in controllers ?? [])
        {
            controller.Deactivate();
            if (alpha >= 0) controller.SetAlpha(alpha);
        }
    }

    public static bool IsOverriden(this Image? image) => image.Exists() && image.IsOverridden;

    public static Sprite? GetSprite(this Image? image) => image.IsOverriden() ? image!.OverrideSprite : image?.Sprite;

    /// <summary>Gives back the picture that was loaded into the image, which then shows its own again.</summary>
    public static void TryReleaseOverrideSpriteAsset(this Image? image, IAssetRequestor requestor)
    {
        if (!image.IsOverriden()) return;
        ClientAssetManager.ReleaseAsset(image!.OverrideSprite, requestor);
        image.OverrideSprite = null;
    }

    public static TaskHandle DoTransition(this MenuTransition? transition, bool instant)
    {
        if (!transition.Exists()) return default;
        if (!instant) return transition.BeginTransition();
        transition.InstantSkip();
        return default;
    }

    /// <summary>The longest of the effect and those below it.</summary>
    public static float MaximumDuration(this ParticleSystem? particles)
    {
        if (!particles.Exists())
            throw new ArgumentNullException(nameof(particles), $"{nameof(MaximumDuration)}: the particle component is null");
        return particles.Object.GetComponentsInChildren<ParticleSystem>(includeInactive: true).Max(system => system.Duration);
    }

    /// <summary>Scales an effect gradually, in place of a scaling that is still on its way.</summary>
    public static TaskHandle BeginScale(
        this ParticleSystem particles, float targetScale, float duration, Ease ease, Action? onComplete = null) =>
        Engine.Current.Tasks.StartSingle(
            ScaleAsync(particles, targetScale, duration, ease, onComplete), particles.Object, under: particles.Object);

    static IEnumerator<Wait> ScaleAsync(ParticleSystem particles, float target, float duration, Ease ease, Action? onComplete)
    {
        var start = particles.Scale;
        var timer = 0f;
        while (timer < duration)
        {
            yield return Wait.NextFrame;
            timer += Engine.Current.Clock.Delta;
            particles.Scale = start + (target - start) * ease.At(timer / duration);
        }
        particles.Scale = target;
        onComplete?.Invoke();
    }

    /// <summary>One option for each loadout of the hero, by its name or number; the active one is chosen.</summary>
    public static void SetLoadoutDropdownOptions(this Dropdown dropdown, HeroResource hero)
    {
        var options = new string[GameVariables.Inst.MaxLoadouts];
        var selected = 0;
        for (var i = 0; i < options.Length; i++)
        {
            var loadout = hero.GetLoadoutBySlotIndex(i);
            options[i] = loadout is { Name: { Length: > 0 } name } ? name : LocalizationManager.GetText("[LOADOUT_N]", i + 1);
            if (loadout != null && loadout.ResourceId == hero.ActiveLoadoutId) selected = i;
        }
        dropdown.SetOptions(options);
        dropdown.SetWithoutNotify(selected);
    }

    public static void SetImageAspectRatioFromRect(this AspectFitter? fitter, Rect spriteRect)
    {
        if (fitter.Exists()) fitter.Ratio = spriteRect.Width / (spriteRect.Height == 0 ? 1 : spriteRect.Height);
    }

    /// <summary>Gives the picture's frame the shape of a sprite; without one, of the picture that it shows.</summary>
    public static void SetTWImageAspectRatioFitter(this TWImage image, Sprite? sprite = null, bool useOverrideSprite = true)
    {
        sprite ??= useOverrideSprite ? image.Image?.OverrideSprite : image.Image?.Sprite;
        if (sprite.Exists()) image.GetComponent<AspectFitter>().SetImageAspectRatioFromRect(new Rect(0, 0, sprite.Size.X, sprite.Size.Y));
    }

    /// <summary>The part of the screen that holds the renderer's box.</summary>
    public static Rect GetRendererScreenRect(this Renderer? renderer, Camera camera)
    {
        if (!renderer.Exists()) return default;
        var box = renderer.Bounds;
        var min = new Vector2(float.MaxValue);
        var max = new Vector2(float.MinValue);
        for (var i = 0; i < 8; i++)
        {
            var corner = camera.WorldToScreen(box.Corner(i));
            min = Vector2.Min(min, new Vector2(corner.X, corner.Y));
            max = Vector2.Max(max, new Vector2(corner.X, corner.Y));
        }
        return Rect.FromCorners(min, max);
    }
}
