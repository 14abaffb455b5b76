namespace Ostrevan.Client;

/// <summary>The last letters that the player has not taken yet. A press leads to all of them.</summary>
public sealed class PostCard : VyrnBehaviour
{
    const int MostShown = 3;
    const float RowHeight = 76, PortraitSize = 64;

    public required Label CountLabel { get; init; }
    public required SceneObject NobodyGroup { get; init; }
    public required Letter[] Letters { get; init; }

    public static PostCard Create(Action onPressed)
    {
        var card = new PostCard
        {
            CountLabel = Kit.Note("", Palette.QuietInk), NobodyGroup = Kit.Text("[NO_MAIL]", color: Palette.QuietInk).Object,
            Letters = [.. Enumerable.Range(0, MostShown).Select(_ => Letter.Create())],
        };
        var title = Kit.Text("[MAIL_HEADER]", FontSizes.Heading, Palette.Ink, bold: true);
        Kit.Pressable("Post", new VyrnButton { Clicked = onPressed }, "parchment", new SceneObject("Content",
            new RectTransform().Stretch(32, 22, 32, 22))
        {
            new VerticalGroup { Spacing = 8 }, Kit.Row(12, title.Object.Growing(), card.CountLabel).Tall(50),
            card.NobodyGroup.Tall(RowHeight), card.Letters.Select(letter => letter.Object.Tall(RowHeight)).ToArray(),
        }).Add(card);
        return card;
    }

    public void SetData(Member member)
    {
        var now = member.GetDate();
        var waiting = member.Mails.Where(mail => mail.IsWaiting(now)).OrderByDescending(mail => mail.Date).ToArray();
        CountLabel.SetLocalizedText(waiting.Length == 1 ? "[MAIL_ONE_LETTER]" : "[MAIL_N_LETTERS]", waiting.Length);
        NobodyGroup.SetActive(waiting.Length == 0);
        foreach (var (i, letter) in Letters.Index()) letter.SetData(waiting.ElementAtOrDefault(i), member);
    }

    /// <summary>Who has written, and what about.</summary>
    public sealed class Letter : VyrnBehaviour
    {
        public required MailPortrait Portrait { get; init; }
        public required Label Title { get; init; }
        public required Label SenderLabel { get; init; }
        public required Image Gift { get; init; }

        internal static Letter Create()
        {
            var letter = new Letter
            {
                Portrait = MailPortrait.Create(PortraitSize), Title = Kit.Text("", color: Palette.Ink),
                SenderLabel = Kit.Note("", Palette.QuietInk),
                Gift = Kit.Icon("SA_MenuIcons[gift]", 46),
            };
            letter.Title.Wraps = false;
            letter.SenderLabel.Wraps = false;
            Kit.Row(14, letter.Portrait, Kit.Column(0, letter.Title, letter.SenderLabel).Growing(), letter.Gift).Add(letter);
            return letter;
        }

        internal void SetData(MailResource? mail, Member member)
        {
            Object.SetActive(mail != null);
            if (mail == null) return;
            Portrait.Show(mail);
            (Title.Text, SenderLabel.Text) = (mail.LocalizeTitle(), mail.LocalizeSender(member));
            Gift.Object.SetActive(mail.ResourceChanges != "");
        }
    }
}
