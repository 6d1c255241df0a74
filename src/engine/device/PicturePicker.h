#pragma once

#include "engine/base/Event.h"
#include "engine/device/Operation.h"

#include <filesystem>
#include <glm/vec2.hpp>

/// Lets the player take a photo or choose a picture, which comes as a file that Picture::Read loads.
struct PicturePicker
{
    /// Opens the camera, or the pictures that the device holds.
    Operation<void(std::string fileName)> TakePhoto;
    Operation<void(std::string name)> ChoosePicture;

    /// Raised with the file once there is one.
    Event<const std::filesystem::path&> OnPhotoTaken;
    Event<const std::filesystem::path&> OnPictureChosen;

    /// The width and height of a picture file in pixels; zero when it can't be read.
    static glm::ivec2 SizeOf(const std::filesystem::path& file);

    /// Makes the picture in a file so many times as large.
    static void Scale(const std::filesystem::path& file, double factor);
};
