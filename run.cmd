@echo off
rem Builds the game and opens it, as "run" does elsewhere. run --help tells the options.
setlocal
cd /d "%~dp0"
set project=src\App
set program=src\App\bin\Debug\net10.0\Bannerhall.dll
rem The preview shows screens, figures, effects, scenes and battles alone.
for %%o in (%*) do if "%%~o"=="--look" (
    set project=content\preview
    set program=content\preview\bin\Debug\net10.0\Bannerhall.Preview.dll
)
set DOTNET_NOLOGO=1
rem Some machines have these for other reasons, and the build would put the game elsewhere.
set Platform=
set Configuration=

dotnet --version >nul 2>nul
if not %errorlevel%==0 (
    echo This needs the .NET 10 SDK on PATH.
    goto failed
)
if not exist src\Game\bin echo Building the game: the first time takes some minutes.
dotnet build %project% -v q --nologo -p:RunAnalyzers=false
if not %errorlevel%==0 goto failed
if "%~1"=="--help" goto start
if not exist artifacts\content echo Drawing the art, once: this takes a minute or two.
dotnet content\build\bin\Debug\net10.0\Bannerhall.ContentBuilder.dll
if not %errorlevel%==0 goto failed
for %%o in (%*) do if "%%~o"=="--rich" echo No apt-get here: the game plays with its drawn art.

:start
dotnet %program% %*
if %errorlevel% geq 0 exit /b %errorlevel%
rem It has crashed, and who clicked this file sees why only while the console stays open.

:failed
pause
exit /b 1
