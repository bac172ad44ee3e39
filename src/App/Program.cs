using Bannerhall.App;
using Bannerhall.Engine.Window;

Console.SetError(new ErrorConsole(Console.Error));
if (args.Contains("--help"))
{
    Console.WriteLine(Options.Help);
    return 0;
}
try
{
    return new Launcher(Options.Parse(args)).Run();
}
catch (UnknownOptionException error)
{
    Console.Error.WriteLine($"{error.Message}\n\n{Options.Help}");
    return 1;
}
catch (NoWindowException error)
{
    Console.Error.WriteLine(error.Message);
    return -1;      // as after a crash, so that a console that was opened for the game stays and can be read
}
