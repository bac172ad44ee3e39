namespace Bannerhall.Game;

/// <summary>Whether a type's red points show.</summary>
public sealed class NotifyVo
{
    public bool isShow;
    public int num;
}

public delegate void NotifyCallBack(NotifyItem item);

/// <summary>
/// Knows what has something to tell, across all screens. A feature says so with <see cref="Notify"/>, a screen adds a
/// marker that follows: <c>ZORUR.NotifyMgr.CreatNotifyTemplateMC(button, 20, NotifyType.NT_vip, 40, 40, 0)</c>.
/// </summary>
public sealed partial class NotifyMgr : IZUpdate
{
    const string PATH_MC = "UI/Share/NotifyPoint";

    readonly Dictionary<NotifyType, NotifyVo> notifyVoDic = [];
    readonly Dictionary<NotifyType, SceneObject> notifyEneityDic = [];
    readonly Dictionary<uint, NotifyItem> notifyItemDic = [];
    uint notifyId;

    public NotifyMgr()
    {
        ZEventCenter.AddEventListener(NotifyP.SCEND_DESTROY_MESSAGE, DestryNotifyItem);
        ListenForRules();
        AllUpdate.AddUpdate(this);
    }

    public void Notify(NotifyType type, bool isShow, int num = 0)
    {
        var vo = GetNotifyVo(type);
        (vo.isShow, vo.num) = (isShow, num);
        ZEventCenter.DispatchEvent(new ZEvent(Name(type), vo));
    }

    public NotifyVo GetNotifyVo(NotifyType type)
    {
        if (!notifyVoDic.TryGetValue(type, out var vo)) notifyVoDic[type] = vo = new NotifyVo();
        return vo;
    }

    public void AddNotifyEvent(NotifyType type, EventFunc<ZEvent> listener) => ZEventCenter.AddEventListener(Name(type), listener);
    public void RemoveNotifyEvent(NotifyType type, EventFunc<ZEvent> listener) => ZEventCenter.RemoveEventListener(Name(type), listener);

    /// <summary>Makes a marker that its owner shows and hides.</summary>
    /// <param name="depth">At least; a marker always stands before the button that it marks.</param>
    public void CreatNotify(SceneObject parent, float x, float y, float z, int depth, NotifyCallBack? callback) =>
        AssetMgr.LoadAssetAsync(PATH_MC + PathUtil.TemplateExtension, loaded =>
        {
            if (loaded.GetAsset() is not SceneObject template || parent == null) return;
            var dot = template.Instantiate();
            dot.ChangeParent(parent, true);
            dot.Transform.LocalPosition = new Vector3(x, y, z);
            dot.Active = true;
            var item = new NotifyItem(dot);
            item.SetDepth(parent.Get<Widget>() is { } button ? Math.Max(depth, button.Depth + 1) : depth);
            item.SetID(++notifyId);
            notifyItemDic[notifyId] = item;
            callback?.Invoke(item);
        });

    /// <summary>Makes a marker for one type.</summary>
    public void CreatNotifyTemplateMC(SceneObject parent, int depth, NotifyType type, float x, float y, float z) =>
        CreatNotify(parent, x, y, z, depth, item =>
        {
            item.AddCondition(type);
            item.Play();
            if (!isContainNotify(type)) notifyEneityDic[type] = item.mTransform!.Object;
        });

    /// <inheritdoc cref="CreatNotifyTemplateMC(SceneObject, int, NotifyType, float, float, float)"/>
    public void CreatNotifyTemplateOnBack(SceneObject parent, int depth, NotifyType type, float x, float y, float z) =>
        CreatNotifyTemplateMC(parent, depth, type, x, y, z);

    /// <summary>Makes a marker that shows while any of several types does. Without a type there is nothing to tell, and none is made.</summary>
    public void CreatNotifyTemplateMC(SceneObject parent, int depth, List<NotifyType> types, float x, float y, float z)
    {
        if (types.Count == 0) return;
        CreatNotify(parent, x, y, z, depth, item =>
        {
            foreach (var type in types) item.AddCondition(type);
            item.Play();
        });
    }

    /// <summary>Whether there is a marker for this type alone. It goes with its screen.</summary>
    public bool isContainNotify(NotifyType type) => notifyEneityDic.TryGetValue(type, out var marker) && marker != null;

    public void DestryNotifyItem(uint id)
    {
        if (notifyItemDic.Remove(id, out var item)) item.OnDestroy();
    }

    /// <summary>The player has signed out: nothing shows any more.</summary>
    public void Reste()
    {
        notifyId = 0;
        outdated.Clear();
        Clear();
        foreach (var item in notifyItemDic.Values.ToArray())
        {
            item.SetID(0);      // ids start again: a dot that outlives its player must not take a new one along
            item.Clear();
        }
        notifyItemDic.Clear();
    }

    public void Clear()
    {
        notifyVoDic.Clear();
        notifyEneityDic.Clear();
    }

    static string Name(NotifyType type) => Enum.GetName(type)!;
}

partial class ZORUR
{
    NotifyMgr notifyMgr;
    public static NotifyMgr NotifyMgr => zad.notifyMgr;
}
