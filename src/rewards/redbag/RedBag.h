#pragma once

// The red bag that a caught bag fish leaves behind: one small thing, drawn by the room.
namespace RedBag {

void registerFeature();

}  // namespace RedBag
