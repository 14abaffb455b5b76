using System.Numerics;

namespace Ostrevan.Client.Tools.Gallery;

/// <summary>The diorama as a picture that fills the window behind a page, with what is written over it.</summary>
sealed class DioramaView(float apart) : Component
{
    readonly RawImage picture = new();
    readonly Label words = Kit.Text("", FontSizes.Body, Palette.Ink, alignment: Anchor.MiddleCenter);
    SceneObject bubble = null!;
    Fighter? speaker;
    TaskHandle speech;

    public Diorama Diorama { get; } = new(apart);

    /// <summary>Puts the picture behind the page that opens it.</summary>
    public static DioramaView Open(Component page, float apart)
    {
        var view = new DioramaView(apart);
        var behind = page.Object.GetComponentInParent<Gallery>()!.Behind;
        view.bubble = new SceneObject("Bubble", new RectTransform { Pivot = new Vector2(0.5f, 0), SizeDelta = new Vector2(420, 0) })
        {
            Kit.Ornament("parchment"),
            new VerticalGroup { Padding = new Padding(26, 18) }, new ContentFitter { Height = FitMode.Preferred }, view.words,
        };
        view.bubble.SetActive(false);
        new SceneObject("View", new RectTransform().Stretch())
        {
            view.picture, new CameraPicture { Camera = view.Diorama.Camera },
            new InputHandler3DUI { UI3DCamera = view.Diorama.Camera }, view, view.bubble,
        }.Transform.SetParent(behind, keepWorldPlacement: false);
        return view;
    }

    public void Say(Fighter who, string text)
    {
        speaker = who;
        words.Text = text;
        bubble.SetActive(true);
        Engine.Tweens.Start(bubble.Transform, Tweened.LocalScale, new Vector3(0.6f), Vector3.One, 0.3f, new TweenOptions(Ease.BackOut));
        speech = Engine.Tasks.StartSingle(Hush(), speech, under: Object);
    }

    /// <summary>A number that jumps out of a figure.</summary>
    public void Show(Fighter hurt, string amount, Color color)
    {
        var number = Kit.Text(amount, 68, color, bold: true, Anchor.MiddleCenter);
        number.Look = new TextLook(Outline: 9, OutlineColor: Palette.Ink);
        var place = number.Rectangle!;
        place.SizeDelta = new Vector2(300, 100);
        place.SetParent(Transform, keepWorldPlacement: false);
        place.Position = Seen(hurt.Head);
        var from = place.LocalPosition;
        Engine.Tweens.Start(place, Tweened.LocalScale, new Vector3(0.4f), Vector3.One, 0.25f, new TweenOptions(Ease.BackOut));
        Engine.Tweens.Start(place, Tweened.LocalPosition, from + new Vector3(0, 130, 0), 1.1f, new TweenOptions(Ease.CubicOut));
        Engine.Tweens.Start(number, Tweened.Alpha, 0f, 0.4f, new TweenOptions(Delay: 0.75f, OnDone: number.Object.Destroy));
    }

    public Vector3 Seen(Transform inWorld) => Diorama.Camera.WorldToInterface(picture.Rectangle!, inWorld.Position);

    protected override void OnLateUpdate()
    {
        if (speaker == null || !bubble.ActiveSelf) return;
        var room = Rectangle!.Size;
        var top = Diorama.Camera.WorldToInterface(picture.Rectangle!, speaker.Head.Position + new Vector3(0, 1.25f, 0));
        // Where there is no room above the head, it speaks towards the middle.
        var aside = top.Y > room.Y - 230 ? 330 * MathF.Sign(room.X / 2 - top.X) : 0;
        bubble.Transform.Position = new Vector3(Math.Clamp(top.X + aside, 230, room.X - 230), MathF.Min(top.Y, room.Y - 260), 0);
    }

    protected override void OnDestroyed() => Diorama.Destroy();

    IEnumerator<Wait> Hush()
    {
        yield return Wait.Seconds(2.6f);
        bubble.SetActive(false);
    }
}
