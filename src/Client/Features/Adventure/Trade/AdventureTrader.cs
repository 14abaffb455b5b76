namespace Ostrevan.Client;

/// <summary>Who sells something on an adventure, what they say, and what the player has to pay with.</summary>
public sealed class AdventureTrader : VyrnBehaviour
{
    const float GreetingSeconds = 2.5f, StageWidth = 700, GoodsHeight = 500, SpeechWidth = 900, SpeechHeight = 250, Gap = 20;

    /// <summary>Glad to see a customer, with a hand held out.</summary>
    static readonly SpeakerLine greeting = new(AnimEmotion1: 1, AnimAction1: 8);

    readonly RawImage picture = new() { RaycastTarget = false, Alpha = 0 };
    readonly Label words = Kit.Text("", color: Palette.Ink, bold: true), purse = Kit.Text("", color: Palette.Ink);
    ConversationCharacterRenderer? figure;
    string shown = "";

    readonly SceneObject counter = Kit.Counter(), speech;

    /// <param name="name">Of the cart, in ink.</param>
    /// <param name="terms">What else one has to know, in ink.</param>
    public AdventureTrader(Label name, params SceneObject[] terms)
    {
        speech = Kit.Bubble([name, words, purse, .. terms]);
        _ = new SceneObject("Trader", new RectTransform()) { picture, this };
    }

    /// <summary>Behind each other, to stand on a whole screen.</summary>
    public SceneObject[] Stage => [Object, counter, speech];

    /// <summary>They stand behind a counter, and say something over it.</summary>
    /// <param name="below">What the goods leave free below them.</param>
    /// <returns>The place for goods, which stand on the counter.</returns>
    public Rect Arrange(bool isNarrow, float below = 0)
    {
        var edge = TableLayout.Edge;
        var top = SystemBarLook.GetBottom(isNarrow);
        var width = TableLayout.Width;
        var goods = TableLayout.Height - edge - below - GoodsHeight;
        var table = goods + TableKit.GoodsRise;
        var stage = isNarrow ? width : StageWidth;
        var ceiling = isNarrow ? top + Gap + SpeechHeight : top;
        Object.At(0, ceiling, stage, table - ceiling + CounterStage.Foot);
        counter.LayTable(table);
        if (isNarrow) speech.At(edge, top + Gap, width - 2 * edge, SpeechHeight);
        else speech.At(stage, goods - SpeechHeight - Gap, MathF.Min(SpeechWidth, width - stage - edge), SpeechHeight);
        speech.PointAtSpeaker(isNarrow);
        return new Rect(edge, goods, width - 2 * edge, GoodsHeight);
    }

    /// <summary>From elsewhere the purse cannot be counted.</summary>
    /// <param name="menu">Where they sell.</param>
    /// <param name="run">Without one there is nothing to pay with.</param>
    public void SetData(VyrnMenu menu, string speaker, string welcome, AdventureProgressResource? run)
    {
        Show(speaker);
        words.SetLocalizedText(welcome);
        if (AdventureRoomController.FindRoom(menu) is not { Adventure: var map }) return;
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
