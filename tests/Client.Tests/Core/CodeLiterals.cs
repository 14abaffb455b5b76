using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;

namespace Ostrevan.Client.Tests.Core;

/// <summary>The texts that stand in the code of a library.</summary>
static class CodeLiterals
{
    public static IEnumerable<string> Of(Assembly library)
    {
        using var file = new PEReader(File.OpenRead(library.Location));
        var reader = file.GetMetadataReader();
        for (var literal = MetadataTokens.UserStringHandle(1); !literal.IsNil; literal = reader.GetNextHandle(literal))
            yield return reader.GetUserString(literal);
    }
}
