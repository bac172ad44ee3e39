using System.Text;

namespace Bannerhall.Game;

/// <summary>Writes a list of attributes and grows its background by the lines.</summary>
public sealed class NewBehaviourScript : Component
{
    public Label? AttrContent_txt;
    public Sprite? beiJing_sp;
    public float space = 10;
    public readonly Dictionary<string, int> attrDic = [];

    protected override void OnCreated()
    {
        if (AttrContent_txt.Alive() is not { } content || beiJing_sp.Alive() is not { } back) return;
        var text = new StringBuilder();
        foreach (var (name, value) in attrDic) text.Append(name).Append("    :").Append(value).Append('\n');
        content.Text = text.ToString();
        content.Transform.LocalPosition = new Vector3(0, -70, 0);
        var grown = (int)(attrDic.Count * space);
        back.Height += grown;
        back.Transform.LocalPosition += new Vector3(0, grown / 2, 0);
    }

    protected override void OnCloned(CloneMap map) => (AttrContent_txt, beiJing_sp) = (map.Of(AttrContent_txt), map.Of(beiJing_sp));
}
