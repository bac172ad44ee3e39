namespace Bannerhall.Game;

/// <summary>
/// A page that a screen loads into its content area when its tab is first chosen. Of all pages in the game one shows at
/// a time. The screen keeps its pages by tab, makes a missing one from <see cref="Path"/>, puts it at
/// <see cref="Pos"/>, calls <see cref="OnInit"/> and opens it one above its own depth.
/// </summary>
public abstract class TogContentMediator
{
    static readonly PerGame<List<TogContentMediator>> pages = new(static () => []);

    /// <summary>Every page that lives.</summary>
    public static List<TogContentMediator> itemList => pages.Value;

    /// <summary>The load path of the page's template.</summary>
    public abstract string Path { get; }

    /// <summary>The page's root in the hosting screen.</summary>
    public virtual SceneObject? gameobject { get; set; }

    /// <summary>Where the page stands in the hosting screen.</summary>
    public virtual Vector3 Pos { get; set; }

    public abstract void OnInit();
    public abstract void OpenItem(PetUnit petUt, int depth);
    public abstract void OpenItem(JSCPetsCfg petCfg, int depth);
    public abstract void CloseItem();
    public abstract void OnDestroy();

    /// <summary>Makes the page from its template, below an object of the hosting screen. Of a screen that has gone meanwhile nothing is heard.</summary>
    public void LoadInto(SceneObject parent, Action ready) => AssetMgr.LoadAssetAsync(Path + PathUtil.TemplateExtension, loaded =>
    {
        if (loaded.GetAsset() is not SceneObject template || parent.Alive() == null) return;
        var page = template.Instantiate(parent);
        page.Transform.LocalPosition = Pos;
        gameobject = page;
        OnInit();
        ready();
    });

    /// <summary>Destroys the pages of a screen and forgets them.</summary>
    public static void ClearItemBase<T>(Dictionary<int, T> itemBaseDic)
    {
        foreach (var item in itemBaseDic.Values) (item as TogContentMediator)?.OnDestroy();
        itemBaseDic.Clear();
    }

    /// <inheritdoc cref="ItemBase.ClearItemBase{T}(List{T})"/>
    public static void ClearItemBase<T>(List<T> itemList) => ItemBase.ClearItemBase(itemList);
}

/// <typeparam name="T">The holder of the page's widgets.</typeparam>
public abstract class TogContentMediatorBase<T> : TogContentMediator where T : PanelBase, new()
{
    public T? view = new();

    public override SceneObject? gameobject
    {
        get => base.gameobject.Alive();
        set
        {
            base.gameobject = value;
            if (value != null) view!.OnAwake(value);
        }
    }

    public override Vector3 Pos { get => new(335, 15, 0); set { } }

    public override void OnInit() => itemList.Add(this);
    public override void OpenItem(PetUnit petUt, int depth) => Show(depth);
    public override void OpenItem(JSCPetsCfg petCfg, int depth) => Show(depth);

    public override void CloseItem()
    {
        if (gameobject is { } root) root.Active = false;
    }

    public override void OnDestroy()
    {
        gameobject?.Destroy();
        itemList.Remove(this);
        view?.OnDestroy();
        (gameobject, view) = (null, null);
    }

    void Show(int depth)
    {
        view!.SetDepth(depth);
        gameobject!.Active = true;
        foreach (var page in itemList)
            if (page != this) page.CloseItem();
    }
}
