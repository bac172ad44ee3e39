using Bannerhall.App;

return new Launcher(args).Run();
