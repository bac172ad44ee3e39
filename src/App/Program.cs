using Bannerhall.App;
using Bannerhall.Engine.Window;

Console.SetError(new ErrorConsole(Console.Error));
try
{
    return new Launcher(args).Run();
}
catch (NoWindowException error)
{
    Console.Error.WriteLine(error.Message);
    return -1;      // as after a crash, so that a console that was opened for the game stays and can be read
}
