namespace Ostrevan.Client;

/// <summary>Who sells something on an adventure, what they say, and what the player has to pay with.</summary>
public sealed class AdventureTrader : VyrnBehaviour
{
    const float GreetingSeconds = 2.5f, StageWidth = 800, SpeechHeight = 170, CounterHeight = 170, UprightHeight = 620, Gap = 20;

    /// <summary>Glad to see a customer, with a hand held out.</summary>
    static readonly SpeakerLine greeting = new(AnimEmotion1: 1, AnimAction1: 8);

    readonly RawImage picture = new() { RaycastTarget = false, Alpha = 0 };
    readonly Label words = Kit.Text("", color: Palette.Ink, bold: true), purse = Kit.Text("", color: Palette.Ink);
    ConversationCharacterRenderer? figure;
    string shown = "";

    readonly SceneObject counter = Kit.Thing("counter", keepsAspect: false), front = Kit.TableFront(), speech;

    public AdventureTrader()
    {
        speech = Kit.Parchment(words, purse);
        _ = new SceneObject("Trader", new RectTransform()) { picture, this };
    }

    /// <summary>Behind each other, to stand on a whole screen.</summary>
    public SceneObject[] Stage => [Object, counter, front, speech];

    /// <summary>They stand behind a counter, and what they say lies before it.</summary>
    /// <returns>The place for goods: beside it, or below in an upright window.</returns>
    public Rect Arrange(bool isNarrow)
    {
        var (edge, top, width) = (TableLayout.Edge, SystemBarLook.GetBottom(isNarrow) + Gap, TableLayout.Width);
        var (bottom, stage) = (TableLayout.Height - edge, isNarrow ? width - 2 * edge : StageWidth);
        var table = isNarrow ? top + UprightHeight : bottom - SpeechHeight - Gap - CounterHeight / 2;
        var below = table + CounterHeight / 2 + Gap;
        Object.At(edge, top, stage, table - top + Gap);
        counter.At(0, table, width, CounterHeight);
        front.At(0, table + CounterHeight - 1, width, TableLayout.Height);
        speech.At(edge, below, stage, SpeechHeight);
        var (left, start) = isNarrow ? (edge, below + SpeechHeight + Gap) : (edge + stage + Gap, top);
        return new Rect(left, start, width - left - edge, bottom - start);
    }

    /// <param name="menu">Where they sell.</param>
    /// <param name="run">Without one there is nothing to pay with.</param>
    public void SetData(VyrnMenu menu, string speaker, string welcome, AdventureProgressResource? run)
    {
        Show(speaker);
        words.SetLocalizedText(welcome);
        var map = AdventureRoomController.GetRoom(menu).Adventure;
        // Some maps have no money of their own.
        purse.Object.SetActive(run != null && map is { CurrencyFileBases.Length: > 0 });
        if (run != null && map != null) purse.SetLocalizedText("[SHOP_YOU_HAVE_N]", AdventureHeader.TellCurrencies(map, run));
    }

    void Show(string speaker)
    {
        if (speaker == "" || speaker == shown || ConversationManager.Inst is not { } stages) return;
        shown = speaker;
        stages.LoadCharacter(speaker, activeHero: null, stage =>
        {
            if (!this.Exists()) return;
            figure = stage;
            stage.SetRenderTexture(picture);
            picture.Alpha = 1;
            stage.ShowCharacter(ClientConstants.ConversationOrientation.Left, greeting);
            stage.StartTalking();
            MecUtility.DoActionAfterDelay(stage, GreetingSeconds, stage.StopTalking);
        });
    }

    /// <summary>Somebody else may have the same one on a stage by then.</summary>
    protected override void OnDestroyed()
    {
        if (figure.Exists() && ConversationManager.Inst is { } stages && stages.Find(shown) == figure) stages.Remove(shown);
        base.OnDestroyed();
    }
}
