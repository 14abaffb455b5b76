namespace Ostrevan.Client;

/// <summary>Lets one picture fade into the next.</summary>
public sealed class ImageFader : VyrnBehaviour
{
    TaskHandle change;

    public required TWImage FirstImage { get; init; }
    public required TWImage SecondImage { get; init; }
    public float TransitionTime { get; init; } = 0.25f;

    /// <summary>The one in front.</summary>
    public TWImage ActiveImage { get => field ??= FirstImage; private set; }

    public static ImageFader Create()
    {
        var first = new Image { RaycastTarget = false };
        var second = new Image { RaycastTarget = false };
        var fader = new ImageFader { FirstImage = new TWImage { Image = first }, SecondImage = new TWImage { Image = second } };
        _ = new SceneObject("Fader",
            new RectTransform()) { fader, fader.FirstImage, fader.SecondImage, Kit.Stretched(first).Object, Kit.Stretched(second).Object };
        first.Object.SetActive(false);
        second.Object.SetActive(false);
        return fader;
    }

    /// <param name="onComplete">Not called for a picture that shows already, nor when another change comes between.</param>
    public void ChangeImage(string imageAddress, Action? onComplete = null)
    {
        if (!ActiveImage.IsSetAddress(imageAddress))
            change = Engine.Tasks.StartSingle(ChangeAsync(imageAddress, onComplete), change, under: Object);
    }

    IEnumerator<Wait> ChangeAsync(string address, Action? onComplete)
    {
        var from = ActiveImage;
        var to = ActiveImage = from == FirstImage ? SecondImage : FirstImage;
        to.SetImageAddress(address);
        // Until it is there, the old one is better than nothing.
        yield return Wait.While(() => to.IsLoadingAsset);
        to.HideImage();
        var fading = Engine.Tweens.Start(from.Image!, Tweened.Alpha, 0, TransitionTime);
        yield return Wait.For(Engine.Tweens.Start(to.Image!, Tweened.Alpha, 1, TransitionTime));
        yield return Wait.For(fading);
        onComplete?.Invoke();
    }
}
