using System;
using System.Linq.Expressions;

namespace JUXFramework;

public static class ExpressionFuncExtensions
{
    /// <summary>The name of the member that the expression reads, as in <c>() => settings.Volume</c>.</summary>
    public static string GetName<TValue>(this Expression<Func<TValue>> memberAccess)
    {
        Expression body = memberAccess.Body;
        if (body is UnaryExpression { NodeType: ExpressionType.Convert } conversion)
            body = conversion.Operand;
        return ((MemberExpression)body).Member.Name;
    }
}
