/*
 * Offers several paints as one purchase, whose price is summed anew on each read; no paints cost
 * 0.
 */
using System.Linq;

namespace FOZ;

/// <summary>Several paints sold at once.</summary>
public class PaintBundle(PaintData[] paints) : IPurchasable
{
    public virtual int Price => paints.Sum(paint => paint.Price);
    public virtual bool IsIAP => false;
    public virtual string IAPcode => "";
    public virtual int Id => 0;
}
