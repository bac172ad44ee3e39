@echo off
rem Runs every test, as "test" does elsewhere. Arguments go to dotnet test, such as --filter NAME.
setlocal
cd /d "%~dp0"
set Platform=
set Configuration=
dotnet build Bannerhall.slnx -v q --nologo
if not %errorlevel%==0 exit /b 1
dotnet content\build\bin\Debug\net10.0\Bannerhall.ContentBuilder.dll
if not %errorlevel%==0 exit /b 1
dotnet test Bannerhall.slnx --no-build --nologo -tl:off %*
