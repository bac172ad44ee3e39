using System.Numerics;
using Bannerhall.Engine;

namespace Bannerhall.App;

/// <summary>Tells in English that nothing else can be read.</summary>
sealed class NoFontNotice : Component
{
    const float Size = 24;

    public static readonly string[] Lines =
    [
        "This game is in Chinese, and no font with Chinese characters was found.",
        .. OperatingSystem.IsLinux()
            ? new[] { "Please install one and start the game again. On Debian and Ubuntu:", "", "    sudo apt-get install nodejs fonts-wqy-microhei" }
            : ["Please install one and start the game again."],
    ];

    protected override void Update()
    {
        for (var i = 0; i < Lines.Length; i++) Overlay.Write(Lines[i], new Vector2(Size * 2, Size * (3 + i * 1.6f)), Size, Color.White);
    }
}
