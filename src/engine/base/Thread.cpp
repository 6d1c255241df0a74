#include "engine/base/Thread.h"

#include <sys/prctl.h>

void NameThisThread(const std::string& name)
{
    prctl(PR_SET_NAME, name.c_str());
}
