namespace EngineLayer;

// Interfaces for components that handle events, with one call each. An event goes to the object it concerns; most go on
// to its parents until one of them handles it.

public interface IPointerEnterHandler
{
    void OnPointerEnter(PointerEvent pointer);
}

public interface IPointerExitHandler
{
    void OnPointerExit(PointerEvent pointer);
}

public interface IPointerDownHandler
{
    void OnPointerDown(PointerEvent pointer);
}

public interface IPointerUpHandler
{
    void OnPointerUp(PointerEvent pointer);
}

public interface IPointerClickHandler
{
    void OnPointerClick(PointerEvent pointer);
}

/// <summary>Called before it is known whether a press becomes a drag.</summary>
public interface IInitializePotentialDragHandler
{
    void OnInitializePotentialDrag(PointerEvent pointer);
}

public interface IBeginDragHandler
{
    void OnBeginDrag(PointerEvent pointer);
}

public interface IDragHandler
{
    void OnDrag(PointerEvent pointer);
}

public interface IEndDragHandler
{
    void OnEndDrag(PointerEvent pointer);
}

public interface IScrollHandler
{
    void OnScroll(PointerEvent pointer);
}

public interface ISelectHandler
{
    void OnSelect(UiEvent e);
}

public interface IDeselectHandler
{
    void OnDeselect(UiEvent e);
}

/// <summary>Called each frame while the object is selected.</summary>
public interface IUpdateSelectedHandler
{
    void OnUpdateSelected(UiEvent e);
}

public interface IMoveHandler
{
    void OnMove(MoveEvent move);
}

public interface ISubmitHandler
{
    void OnSubmit(UiEvent e);
}

public interface ICancelHandler
{
    void OnCancel(UiEvent e);
}
