// The recycling list, by the name under which the game's screens know it.
global using MUIWrapContent = Bannerhall.Engine.WrapContent;
