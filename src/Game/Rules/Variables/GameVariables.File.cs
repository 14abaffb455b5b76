using Newtonsoft.Json;

namespace Ostrevan;

public sealed partial class GameVariables
{
    static readonly JsonSerializerSettings FileSettings = new() { ContractResolver = new VariablesContract() };

    /// <summary>Makes the variables of a file current, in place of those that were. A file that cannot be used leaves
    /// the built-in values and no <see cref="VariableHash"/>, so that the next login reads it again.</summary>
    /// <returns>Whether the file could be used.</returns>
    public static bool Load(string? text, string hashedFileName)
    {
        Inst?.Dispose();
        try
        {
            Read(text).Initialise();
            Inst!.VariableHash = hashedFileName;
            return true;
        }
        catch (Exception broken)
        {
            Debug.LogException(broken);
            Inst?.Dispose();
            new GameVariables().Initialise();
            return false;
        }
    }

    /// <summary>The defaults, overlaid by the text of a game-variables file. Arrays are replaced, lists are added to,
    /// dictionaries are merged entry by entry and groups member by member.</summary>
    public static GameVariables Read(string? text)
    {
        var variables = new GameVariables();
        if (!string.IsNullOrWhiteSpace(text)) JsonConvert.PopulateObject(text, variables, FileSettings);
        return variables;
    }
}
