using Bannerhall.Engine;
using Bannerhall.Engine.Window;

namespace Bannerhall.Preview;

/// <summary>Screen templates as they are written in the project's folder, shown again whenever one is saved.</summary>
static class Templates
{
    /// <param name="name">Of a template, or where its name begins or ends.</param>
    /// <param name="shot">Where to save a picture, which ends it; null to look until the window is closed.</param>
    /// <returns>0 when nothing is wrong with the template.</returns>
    public static int Show(GameWindow window, string name, string? shot)
    {
        var gallery = new TemplateGallery(Stage.Folder("ui"));
        gallery.Show(name);
        var frames = 0;
        window.Run(() =>
        {
            gallery.Update();
            if (shot == null) return true;
            if (++frames == 10) window.Shoot(shot);
            return frames < 12;
        });
        return gallery.Problem == null ? 0 : 1;
    }
}
