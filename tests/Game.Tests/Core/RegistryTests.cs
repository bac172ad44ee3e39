using System.Reflection;

namespace Bannerhall.Game.Tests;

public sealed class RegistryTests : GameTest
{
    /// <summary>Also what the order of creation doesn't name.</summary>
    [Fact]
    public void Everything_that_joined_a_registry_is_created()
    {
        object[] registries = [ZAD.zad, ZORUR.zad, ZORUR.GameDataMgr];
        var missing = from registry in registries
                      from field in registry.GetType()
                          .GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                      where !field.FieldType.IsValueType && field.GetValue(registry) == null
                      select $"{registry.GetType().Name}.{field.Name}";
        Assert.Empty(missing);
    }

    [Fact]
    public void Registries_are_made_on_first_use_and_then_stay()
    {
        Assert.True(ZAD.isNull);
        var time = ZAD.TimeMgr;
        Assert.False(ZAD.isNull);
        Assert.False(ZAD.zad.Enabled);
        ZAD.zad.Init();
        Assert.Same(time, ZAD.TimeMgr);

        GlobalObject.GlobalObj.DestroyNow();
        Assert.NotSame(time, ZAD.TimeMgr);
    }

    [Fact]
    public void Operations_of_the_script_side_are_called_by_their_exact_names()
    {
        CallJSApi.CallJsFun("Logout");
        Assert.Throws<MissingMethodException>(() => CallJSApi.CallJsFun("logout"));
        CallJSApi.CallLoadJsObjToCs();
    }
}
