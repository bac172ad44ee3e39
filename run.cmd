@echo off
rem Builds the game and opens it, as "run" does elsewhere. run --help tells the options.
setlocal
cd /d "%~dp0"
dotnet --version >nul 2>nul
if not %errorlevel%==0 (
    echo This needs the .NET 10 SDK on PATH.
    goto failed
)
dotnet build src\App\App.csproj -v q --nologo -p:RunAnalyzers=false
if not %errorlevel%==0 goto failed
dotnet content\build\bin\Debug\net10.0\Bannerhall.ContentBuilder.dll
if not %errorlevel%==0 goto failed
dotnet src\App\bin\Debug\net10.0\Bannerhall.dll %*
exit /b
:failed
pause
exit /b 1
