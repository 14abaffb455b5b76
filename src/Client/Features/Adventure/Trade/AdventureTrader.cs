namespace Ostrevan.Client;

/// <summary>Who sells something on an adventure, what they say, and what the player has to pay with.</summary>
public sealed class AdventureTrader : VyrnBehaviour
{
    const float Height = 190, FaceWidth = 210, GreetingSeconds = 2.5f;

    /// <summary>Glad to see a customer, with a hand held out.</summary>
    static readonly SpeakerLine greeting = new(AnimEmotion1: 1, AnimAction1: 8);

    readonly RawImage picture = new() { RaycastTarget = false, Alpha = 0 };
    readonly Label words = Kit.Text("", color: Palette.Ink, bold: true), purse = Kit.Text("", color: Palette.Ink);
    ConversationCharacterRenderer? figure;
    string shown = "";

    public AdventureTrader() => Kit.Row(30,
        new SceneObject("Trader", new RectTransform()) { picture }.Sized(FaceWidth, Height),
        Kit.Bubble(words, purse).Growing()).Tall(Height).Add(this);

    /// <param name="menu">Where they sell.</param>
    /// <param name="run">Without one there is nothing to pay with.</param>
    public void SetData(VyrnMenu menu, string speaker, string welcome, AdventureProgressResource? run)
    {
        Show(speaker);
        words.SetLocalizedText(welcome);
        var map = AdventureRoomController.GetRoom(menu).Adventure;
        // Some maps have no money of their own.
        purse.Object.SetActive(run != null && map is { CurrencyFileBases.Length: > 0 });
        if (run != null && map != null) purse.SetLocalizedText("[SHOP_YOU_HAVE_N]", AdventureSupplies.TellCurrencies(map, run));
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
