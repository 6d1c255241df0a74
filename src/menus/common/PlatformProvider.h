#pragma once

#include "engine/device/Device.h"
#include "engine/scene/SceneObject.h"

/// Of the types of a service's providers, the one for this device; none on a platform that has no such service.
template <class Type> std::optional<Type> ProviderTypeOfDevice(Type editor, Type iOS, Type android)
{
    const auto& device = Device::Current();
    if (device.IsEditor)
        return editor;
    if (device.Platform == PlatformKind::Android)
        return android;
    if (device.Platform == PlatformKind::IPhonePlayer)
        return iOS;
    return std::nullopt;
}

/// The first provider on an object that says that it is of a type; empty when there is none.
template <class Provider, class Type>
Ref<Provider> FindProvider(const SceneObject& object, Type (Provider::*typeOf)() const, Type wanted)
{
    for (const auto& provider : object.GetAll<Provider>())
        if (std::invoke(typeOf, *provider) == wanted)
            return provider;
    return {};
}
