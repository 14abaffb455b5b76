using System.Diagnostics;

namespace Ostrevan;

public static class LocalizationBuilderUtility
{
    public static string GetLocalizationCodeForLanguage(LocalizationCodesUtility.LanguageType language) =>
        LocalizationCodesUtility.LocalizationCode.SafeGet((int)language, LocalizationCodesUtility.LocalizationCode[0]);

    public static LocalizationCodesUtility.LanguageType GetLanguageTypeForLocalizationCode(string localizationCode)
    {
        var language = Array.IndexOf(LocalizationCodesUtility.LocalizationCode, localizationCode);
        if (language >= 0) return (LocalizationCodesUtility.LanguageType)language;
        Debug.LogError($"Failed to find language type for {localizationCode}! Defaulting to English");
        return LocalizationCodesUtility.LanguageType.English;
    }

    // Turns the translators' text files into localisation files, through an external program. Only developers run this.

    public const string LOCALIZER_APPLICATION_NAME = "Localizer.dll";
    public const string LOCALIZER_RELATIVE_PATH = "../../Tools/Localization/";
    public const string LOCALIZATION_DIRECTORY_FROM_ASSETS = "Assets/Game/Localization/";
    public const string LOCALIZATION_DIRECTORY = "Game/Localization/";
    public const string OUTPUT_DIRECTORY = "Game/Localization/.Export/";
    public const string OUTPUT_FILE_NAME = "Tarnwyrd_";
    public const string OUTPUT_FILE_EXTENSION = "json";
    public const string LOCALIZATION_FILE_TYPE = ".txt";
    public const string LOCALIZATION_INPUT_PATTERN = "*.txt";
    public const bool WRITE_BOM = false;

    const string Importer = "LocalizationDataImporter::RebuildLocalizationForFile - ";
    static readonly string Line = "\n" + new string('-', 47);

    static string _ApplicationDataPath = "";
    static string _OutputDirectory = OUTPUT_DIRECTORY;

    /// <summary>The project's data folder, with a separator at its end.</summary>
    public static string ApplicationDataPath => _ApplicationDataPath;

    public static string LocalizationApplicationLocation =>
        ApplicationDataPath + LOCALIZER_RELATIVE_PATH + LOCALIZER_APPLICATION_NAME;

    public static string LocalizationDirectory => ApplicationDataPath + LOCALIZATION_DIRECTORY;

    public static string LocalizationOutputDirectory => ApplicationDataPath + _OutputDirectory;

    /// <param name="overrideApplicationDataPath">Kept for later calls, like the output folder.</param>
    public static void RebuildLocalization(
        List<string> foundFilePaths, string? overrideApplicationDataPath = null, string? outputDirectory = null)
    {
        Debug.Log($"Localization Build Started for {foundFilePaths.Count} Files!");
        if (!string.IsNullOrEmpty(overrideApplicationDataPath)) _ApplicationDataPath = overrideApplicationDataPath;
        if (!string.IsNullOrEmpty(outputDirectory)) _OutputDirectory = outputDirectory;

        var watch = Stopwatch.StartNew();
        var supportedLanguageCodes = new List<string>();
        var completedFileNames = new List<string>();
        var report = "Localization Building Started" + Line;
        var isBuilt = true;
        foreach (var path in foundFilePaths)
            isBuilt &= RebuildLocalizationForFile(path, supportedLanguageCodes, completedFileNames, ref report);

        report += $"{Line}\nTotal Localization Update Completed in {watch.ElapsedMilliseconds}ms!";
        var summary = $"Localization Build {(isBuilt ? "Successful" : "Failed")} in {watch.ElapsedMilliseconds}ms"
            + $"{Line}\n{report}";
        if (isBuilt) Debug.Log(summary);
        else Debug.LogError(summary);
    }

    /// <summary>Builds every language of the part of the game that the file belongs to, once in a rebuild.</summary>
    /// <param name="supportedLanguageCodes">Shared by the calls of one rebuild, like the parts that are done.</param>
    public static bool RebuildLocalizationForFile(
        string filePath, List<string> supportedLanguageCodes, List<string> completedFileNames, ref string outputMessage)
    {
        outputMessage += $"\nLocalization update started for file '{filePath}'!";
        var watch = Stopwatch.StartNew();
        if (!File.Exists(LocalizationApplicationLocation))
        {
            Debug.LogWarning($"{Importer}Localizer Exe does not exist at path '{LocalizationApplicationLocation}'. "
                + "Breaking out without updating Localization!");
            return false;
        }
        if (supportedLanguageCodes.Count == 0)
            supportedLanguageCodes.AddRange(LocalizationCodesUtility.LocalizationCodeShort);

        var fileName = filePath[(filePath.LastIndexOfAny(['/', '\\']) + 1)..];
        var folder = filePath.Replace(fileName, "").Replace(LOCALIZATION_DIRECTORY_FROM_ASSETS, "");
        var fileBase = supportedLanguageCodes.Aggregate(
            fileName.Replace(LOCALIZATION_FILE_TYPE, ""), (name, code) => name.Replace(code, ""));
        if (completedFileNames.Contains(fileBase)) return true;
        completedFileNames.Add(fileBase);

        var languages = FindLanguages(fileBase, supportedLanguageCodes);
        if (languages.Count == 0)
        {
            Debug.LogError($"{Importer}Unable to build Localization as no supported languages were found");
            return false;
        }
        var outputFolder = LocalizationOutputDirectory + folder;
        if (!Directory.Exists(outputFolder))
        {
            Directory.CreateDirectory(outputFolder);
            Debug.LogWarning($"{Importer}Directory did not exist at the following location so we made it ourselves "
                + $"'{outputFolder}'!");
        }
        return RunBaker(BakerArguments(languages, fileBase, folder), watch, ref outputMessage);
    }

    static List<string> FindLanguages(string fileBase, List<string> supportedLanguageCodes)
    {
        var paths = Directory.GetFiles(
            LocalizationDirectory, fileBase + LOCALIZATION_INPUT_PATTERN, SearchOption.AllDirectories);
        var languages = new List<string>();
        foreach (var code in supportedLanguageCodes)
        {
            if (paths.Any(path => path.Contains(code))) languages.Add(code);
            else
                Debug.LogWarning($"{Importer}Language Code '{code}' says it is supported but cannot be found for the "
                    + $"'{fileBase}' localization file. Skipping this language!");
        }
        return languages;
    }

    static string BakerArguments(List<string> languages, string fileBase, string folder) => string.Join(
        ' ',
        $"Lang={string.Join(',', languages)}",
        $"InputPattern={fileBase}{LOCALIZATION_INPUT_PATTERN}",
        $"OutputBase=\"{LocalizationOutputDirectory}{folder}{OUTPUT_FILE_NAME}{fileBase}\"",
        "OutputDecoratorIsLocale=true",
        $"OutputExt={OUTPUT_FILE_EXTENSION}",
        $"\"{LocalizationDirectory}{folder}\"",
        $"WriteBOM={WRITE_BOM}");

    static bool RunBaker(string arguments, Stopwatch watch, ref string outputMessage)
    {
        // A build names the runtime that it runs on.
        var runtime = Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") is { Length: > 0 } own ? own : "dotnet";
        var start = new ProcessStartInfo(runtime, $"\"{LocalizationApplicationLocation}\" {arguments}")
        {
            UseShellExecute = false,
            CreateNoWindow = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            WorkingDirectory = LocalizationDirectory,
        };
        try
        {
            using var process = Process.Start(start)!;
            // Both are read while the baker runs: a full pipe would stop it.
            var error = process.StandardError.ReadToEndAsync();
            var output = process.StandardOutput.ReadToEnd();
            process.WaitForExit();
            var message = $"Localization update completed in {watch.ElapsedMilliseconds}ms!"
                + $"\nExit Code = {process.ExitCode}"
                + (output.Length > 0 ? $"\nOutput = {output}" : "")
                + (error.Result.Length > 0 ? $"\nError = {error.Result}" : "");
            if (process.ExitCode == 0) outputMessage += "\n" + message;
            else Debug.LogError(message);
            return process.ExitCode == 0;
        }
        catch (Exception error)
        {
            Debug.LogError("Run error" + error.Message);
            return false;
        }
    }
}
