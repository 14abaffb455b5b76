using System.Globalization;
using Ostrevan.Client;
using Ostrevan.Server.Battles;
using PlatformIndependent;

namespace Ostrevan.Desktop;

/// <summary>What the command line asks for.</summary>
sealed record Options(
    string? Screen = null, string? Screenshot = null, int Width = 1280, int Height = 720,
    BattleSetup? Battle = null, string? Activity = null,
    int Moves = 0, int Report = 0, int Duels = 0, bool Help = false, int After = 1, bool SkipTitle = false, int Measure = 0,
    string[]? Figures = null,
    string? Icon = null, bool HasSize = false, TestStore.Answer Store = TestStore.Answer.Ask, bool OffersTemplates = false,
    bool HasCheats = false, string? Watch = null, LocalizationCodesUtility.LanguageType? Language = null)
{
    public const string Usage = """
        ./play                     opens the game in a window
          --language deDE          speaks another language
          --screen NAME            opens one screen by the last words of its name, as in Mail, or a place such as SCN_ENV_0001, where
                                   Page Up, Page Down, End and Home steer the time
          --screen Minigame        a game of gems without a battle
          --gallery                the same as --screen Gallery
          --figures Knight,Witch   shows figures in poses, as the model viewer does, several at once
          --store ANSWER           how the test store answers, in place of the player: Pay, Cancel, Refuse, Delay, Twice, Lose or Forge
          --skip-title             goes on from the title screen by itself
          --templates              makes a new account from a template, on a server for developers
          --cheats                 lets F1 open what only developers can do, on a server for them
          --watch Prologue,Story   has the computer play one or both, for a new account, and ends; on a server for developers
          --activity NAME          goes on with what the player was at, such as AVAILABLE_DUNGEON
          --screenshot FILE        saves a picture (PNG) and ends
            --after SECONDS        what the game shows by then; 1 if nothing else is said
          --measure SECONDS        draws as fast as it can, and tells how long a frame takes
          --size 1280x720          the window's size in pixels
          --battle ID              plays a battle by itself, in the terminal; with
            --hero ID --level N    its hero (0 to 17) and the hero's level
            --seed N               its luck: the same number, the same battle
            --screen Battle        shows it instead, to be played by mouse
            --moves N              the first moves are made by themselves
          --battle-report N        plays the story with N new accounts, seasons and live events N times, and tells how hard they are
          --duel-report N          has sample heroes of equal gear fight N duels, and tells how often each profession wins
          --icon FILE              saves the game's icon, for Windows (.ico) or macOS (.icns)
          --help                   shows this list
        """;

    /// <exception cref="FormatException">The message tells the player what is wrong.</exception>
    public static Options Parse(IReadOnlyList<string> arguments)
    {
        var options = new Options();
        for (var i = 0; i < arguments.Count; i++)
        {
            options = arguments[i] switch
            {
                "--screen" => options with { Screen = Next(ref i) },
                "--gallery" => options with { Screen = "Gallery" },
                "--figures" => options.WithFigures(Next(ref i).Split(',')),
                "--screenshot" => options with { Screenshot = Next(ref i) },
                "--after" => options with { After = Number(ref i) },
                "--measure" => options with { Measure = Number(ref i) },
                "--skip-title" => options with { SkipTitle = true },
                "--templates" => options with { OffersTemplates = true },
                "--language" => options with { Language = Language(ref i) },
                "--cheats" => options with { HasCheats = true },
                "--watch" => options with { Watch = Next(ref i), SkipTitle = true },
                "--activity" => options with { Activity = Activity(ref i), SkipTitle = true },
                "--size" => options.WithSize(Next(ref i)),
                "--battle" => options with { Battle = options.BattleOrNew with { BattleId = Number(ref i) } },
                "--hero" => options with { Battle = options.BattleOrNew with { HeroId = Number(ref i) } },
                "--level" => options with { Battle = options.BattleOrNew with { HeroLevel = Number(ref i) } },
                "--seed" => options with { Battle = options.BattleOrNew with { Seed = (uint)Number(ref i) } },
                "--moves" => options with { Moves = Number(ref i) },
                "--battle-report" => options with { Report = Number(ref i) },
                "--duel-report" => options with { Duels = Number(ref i) },
                "--store" => options with { Store = Answer(ref i) },
                "--icon" => options with { Icon = Next(ref i) },
                "--help" or "-h" => options with { Help = true },
                var unknown => throw new FormatException($"There is no option '{unknown}'. --help shows them all."),
            };
        }
        return options;

        string Next(ref int i) => ++i < arguments.Count ? arguments[i] : throw new FormatException($"{arguments[i - 1]} needs a value.");

        LocalizationCodesUtility.LanguageType Language(ref int i)
        {
            var code = Next(ref i).Replace("-", "");
            var language = LocalizationCodesUtility.GetLanguageTypeFromStringUsingLocalizationCodeShort(code);
            if (LocalizationManager.IsLanguageAvailable(language)) return language;
            var known = LocalizationCodesUtility.LocalizationCodeShort.Where((_, index) => LocalizationManager.IsLanguageAvailable(index));
            throw new FormatException($"There is no language '{arguments[i]}'. These are all: {string.Join(", ", known)}.");
        }

        TestStore.Answer Answer(ref int i) =>
            Enum.TryParse<TestStore.Answer>(Next(ref i), ignoreCase: true, out var answer) && Enum.IsDefined(answer) ? answer
                : throw new FormatException($"'{arguments[i]}' is no answer of the test store. --help shows them all.");

        string Activity(ref int i)
        {
            var name = Next(ref i);
            string[] known = [.. TWActivities.GetActivities().Select(activity => activity.ActivityId)];
            return Array.Find(known, id => id.Equals(name, StringComparison.OrdinalIgnoreCase))
                ?? throw new FormatException($"There is no activity '{name}'. These are all: {string.Join(", ", known)}.");
        }

        int Number(ref int i) =>
            int.TryParse(Next(ref i), NumberStyles.None, CultureInfo.InvariantCulture, out var number)
                ? number
                : throw new FormatException($"{arguments[i - 1]} needs a number, not '{arguments[i]}'.");
    }

    public BattleSetup BattleOrNew => Battle ?? new BattleSetup(BattleId: 400000, HeroId: 1, HeroLevel: 0, Seed: 1);

    /// <summary>Each has a row of its own.</summary>
    Options WithFigures(string[] names) => this with { Screen = "Figures", Figures = names, Width = 1920, Height = 480 * names.Length };

    Options WithSize(string text)
    {
        var parts = text.Split('x');
        if (parts.Length == 2 && IsLength(parts[0], out var width) && IsLength(parts[1], out var height))
            return this with { Width = width, Height = height, HasSize = true };
        throw new FormatException($"'{text}' is not a size such as 1280x720.");
    }

    static bool IsLength(string text, out int length) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out length) && length is > 0 and <= 16384;
}
