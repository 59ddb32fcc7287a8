/*
 * Lists the packs for sale from the game's data; only the advert removal is built here, from the
 * first info of its type, and First throws if there is none.
 */
using System.Linq;
using JUXFramework.Purchasing;

namespace FOZ;

public static class GameIAPListFactory
{
    public static IAPList Create() =>
        new([
            .. DataInfo.ByType<IAPCashData>(),
            .. DataInfo.ByType<IAPCrateData>(),
            .. DataInfo.ByType<IAPComboData>(),
            .. DataInfo.ByType<IAPSubscriptionData>(),
            new IAPRemoveAdData(Info.ByType<IAPRemoveAdInfo>().First()),
        ]);
}
