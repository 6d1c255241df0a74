#include "menus/preview/SkinDecorator.h"

#include "core/pools/ObjectPoolManager.h"

void SkinDecorator::Dispose()
{
    SetDefaultMaterial();
    ObjectPoolManager::Instance()->Recycle(&Object());
}
