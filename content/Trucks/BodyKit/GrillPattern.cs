/*
 * Patterns of a grille; their order also sets the bar's thickness in the coarsest model.
 */
namespace FOZ.Content.Trucks;

public enum GrillPattern
{
    Bars,
    Slots,
    Crate,
    Net,
    Teeth,
}
