using System.Reflection;
using Ostrevan.Client.Tests;
using Tabletop;
using Xunit.v3;

[assembly: OwnSettings]

namespace Ostrevan.Client.Tests;

/// <summary>What one test has chosen in the settings, or as a filter, the next one finds as it was. Which comes next depends on where
/// the project lies.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
sealed class OwnSettingsAttribute : BeforeAfterTestAttribute
{
    public override void After(MethodInfo methodUnderTest, IXunitTest test)
    {
        SaveDataManager.Inst = new SaveDataManager(new PreferenceStore());
        VaultFilter.ForgetAll();
    }
}
