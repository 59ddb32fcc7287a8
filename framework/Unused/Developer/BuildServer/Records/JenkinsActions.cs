using System.Collections.Generic;
using System.Linq;

namespace JUXFramework;

public class JenkinsActions : List<JenkinsAction?>
{
    public bool Exists<T>()
        where T : JenkinsAction => All<T>().Any();

    public T? First<T>()
        where T : JenkinsAction => All<T>().FirstOrDefault();

    public IEnumerable<T> All<T>()
        where T : JenkinsAction => this.OfType<T>();
}
