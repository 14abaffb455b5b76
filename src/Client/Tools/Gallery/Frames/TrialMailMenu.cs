namespace Ostrevan.Client.Tools.Gallery;

/// <summary>A mailbox: a screen with a list, what stands there when it is empty, and the one thing to do next.</summary>
sealed class TrialMailMenu : VyrnMenu
{
    readonly ItemList<Letter> letters = Kit.List("Nobody has written today.", () => new LetterRow());

    [Template("Gallery/Mailbox")]
    static SceneObject Build()
    {
        var menu = new TrialMailMenu();
        return Kit.Screen("Letters", menu, menu.letters, Kit.Row(Kit.CallToAction("Open all gifts", menu.OpenAll)));
    }

    public override void LoadData(MenuData? menuData)
    {
        letters.Items =
        [
            new("The toll goose", "You owe me one loaf. I have counted."), new("Old Pim", "The mill has gone quiet again."),
            new("The Abbess Below", "Come down when you have a moment, and bring a lamp."),
        ];
        base.LoadData(menuData);
    }

    void OpenAll() => letters.Items = [];

    sealed record Letter(string Sender, string Text);

    sealed class LetterRow : ItemRow<Letter>
    {
        readonly Label sender = Kit.Text("", bold: true), text = Kit.Note("");

        public LetterRow() => Kit.ListRow(this, Kit.Icon("SA_MenuIcons[letter]", 52), Kit.Column(0, sender, text).Growing());

        protected override void Show(Letter letter) => (sender.Text, text.Text) = (letter.Sender, letter.Text);
    }
}
