/*
 * Runs the localizer from the command line: "update" goes through Translations, other calls with
 * two or more arguments through Baking. It returns 0 even when translations are missing, 1 when
 * texts, arguments or file access fail, and 2 for too few arguments.
 */
using Ostrevan.Localizer;

const string Usage = """
    Localizer update FOLDER    brings all languages in line with the English texts, and lists what is to be translated
    Localizer Lang=enUS,deDE InputPattern=*.txt OutputBase=FOLDER/NAME OutputDecoratorIsLocale=true OutputExt=json FOLDER WriteBOM=False
                               makes the files that the game reads
    """;

try
{
    if (args is ["update", var folder])
    {
        var translations = new Translations(folder);
        foreach (var file in translations.Update())
            if (Report.Of(file) is { } report) Console.WriteLine(string.Join('\n', Report.Details(file).Prepend(report)));
        // Update fills Removed, so this has to come after it.
        foreach (var path in translations.Removed) Console.WriteLine($"removed, as it has no English text any more: {path}");
        return 0;
    }
    if (args.Length < 2)
    {
        Console.Error.WriteLine(Usage);
        return 2;
    }
    // Run is lazy: the files are written only as this loop goes on.
    foreach (var report in Baking.Parse(args).Run()) Console.WriteLine(report);
    return 0;
}
catch (Exception exception) when (exception is FormatException or IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(exception.Message);
    return 1;
}
